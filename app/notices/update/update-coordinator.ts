import { Registry, type Controller } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { AppApkInstaller } from '../../phone/apk-installer.ts'
import { packageInfo } from '../../phone/device-info.ts'
import { AppLifecycle } from '../../phone/lifecycle.ts'
import { AppUpdateRepository, type AppRelease } from './app-release.ts'
import { AppUpdatePackageStore } from './package-store.ts'
import { decideAppUpdate, type AppUpdateDecision } from './versions.ts'

interface ProbeResult {
  decision: AppUpdateDecision
  release: AppRelease
}

/** Offers a newer release: once at a start, and whenever the about page asks. */
export class AppUpdateCoordinator implements Controller {
  #probe?: Promise<ProbeResult>
  /** What the start found, until it can be shown. */
  #pending?: AppRelease
  #coldCheckScheduled = false
  #launchReady = false
  #dialogShowing = false
  #anyDialogShown = false
  #stopWatching?: () => void

  static get instance() {
    return Registry.ensure(AppUpdateCoordinator)
  }

  static scheduleColdStartCheck() {
    AppUpdateCoordinator.instance.#coldCheck().catch((error) => console.debug(`[UPDATE] ${error}`))
  }

  static notifyLaunchReady() {
    AppUpdateCoordinator.instance.#launchReady = true
    AppUpdateCoordinator.instance.#presentPending()
  }

  /** Tells the user what it found, unless the page that asked has gone. Ends with the dialog; never fails. */
  static async checkFromAbout(isPageOpen: () => boolean = () => true) {
    const coordinator = AppUpdateCoordinator.instance
    try {
      const { decision, release } = await coordinator.#sharedProbe()
      if (!isPageOpen()) return
      if (decision === 'newer') return await coordinator.#showDialog(release)
      if (decision === 'current') return QvToast.show('当前已是最新版本')
    } catch (error) {
      console.debug(`[UPDATE] ${error}`)
    }
    if (isPageOpen()) QvToast.show('检查失败，请稍后重试')
  }

  onInit() {
    this.#stopWatching = AppLifecycle.listen(() => this.#presentPending())
  }

  onClose() {
    this.#stopWatching?.()
  }

  #sharedProbe() {
    return (this.#probe ??= probe().finally(() => (this.#probe = undefined)))
  }

  async #coldCheck() {
    if (this.#coldCheckScheduled) return
    this.#coldCheckScheduled = true
    await AppUpdatePackageStore.discardIfInstalled(packageInfo.buildNumber, packageInfo.version).catch(
      () => {},
    )
    const { decision, release } = await this.#sharedProbe()
    if (decision !== 'newer' || this.#anyDialogShown) return
    this.#pending = release
    this.#presentPending()
  }

  #presentPending() {
    if (this.#pending && this.#launchReady && AppLifecycle.inForeground)
      this.#showDialog(this.#pending).catch((error) => console.debug(`[UPDATE] ${error}`))
  }

  async #showDialog(release: AppRelease) {
    if (this.#dialogShowing) return
    this.#dialogShowing = this.#anyDialogShown = true
    this.#pending = undefined
    try {
      const { showAppUpdateDialog } = await import('./update-dialog.tsx')
      await showAppUpdateDialog({ release, platform: 'android' })
    } finally {
      this.#dialogShowing = false
    }
  }
}

async function probe(): Promise<ProbeResult> {
  const release = await AppUpdateRepository.fetchNewest()
  const decision = decideAppUpdate(packageInfo.buildNumber, packageInfo.version, release.ver1)
  // An offer that only fails would come back at every start.
  if (decision === 'newer' && !(await AppApkInstaller.canUpdate())) return { release, decision: 'current' }
  return { release, decision }
}
