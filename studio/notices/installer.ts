import type { Studio } from '../studio.ts'

/**
 * Plays the phone's package installer as the setting `installer` says: "ready", "needsPermission" (until the user
 * has been to the settings), "forbidden" (also after that), "refuses", or "absent", where a store opens instead.
 * Without the setting the browser does what it can. GET /studio/installer shows what was installed.
 */
export function installerRoutes(studio: Studio) {
  const { settings } = studio
  const installed: unknown[] = []
  const method = (name: string, answer: (told: unknown) => unknown) =>
    studio.post(`/studio/installer/${name}`, ({ body }) => ({ answer: answer(body) }))

  studio.get('/studio/installer', () => ({ played: Boolean(settings.installer), installed }))
  method('hasInstaller', () => settings.installer !== 'absent')
  method('canInstall', () => settings.installer !== 'needsPermission' && settings.installer !== 'forbidden')
  method('install', (file) => settings.installer === 'ready' && installed.push(file) > 0)
  method('openStore', () => true)
  method('openInstallSettings', () => {
    if (settings.installer === 'needsPermission') settings.installer = 'ready'
  })
}
