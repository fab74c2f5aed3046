/*
 * Opens the /favorites-nav route with a string and a number as its arguments.
 */
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { TextButton } from '../../ui/status/page-note.tsx'

export const NavigationPage = () => (
  <TextButton onTap={() => QvNavigator.push('/favorites-nav', { from: 'kit', count: 2 })}>
    /favorites-nav
  </TextButton>
)
