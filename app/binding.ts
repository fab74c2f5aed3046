import { LaunchController } from './core/launch/launch-controller.ts'
import { Registry } from './core/registry.ts'
import { PrivacyDialog } from './ui/privacy-dialog.tsx'

/** Runs before the first page is built. */
export const AppBinding = {
  dependencies() {
    LaunchController.askConsent = PrivacyDialog.ask
    // These live as long as the app.
    Registry.ensure(LaunchController)
  },
}
