import { saveDownload } from './downloads.ts'
import { Files } from './files.ts'
import { hasNewerBuild } from './service-worker.ts'
import { askStudio, besideStudio } from './studio.ts'
import { withLimit } from './waiting.ts'
import { namesInZip } from './zip-directory.ts'

interface Installer {
  /** Whether updating would bring anything here, once a release is out. */
  canUpdate(): Promise<boolean>
  hasInstaller(): Promise<boolean>
  /** Whether the user lets the app install packages. */
  canInstall(): Promise<boolean>
  /** True when the installer has taken the package; the rest is the user's. */
  install(file: File): Promise<boolean>
  openInstallSettings(): Promise<void>
  openStore(wanted: AbortSignal): Promise<boolean>
}

/** Installs Android packages. A browser can only hand one to the user, unless the studio is set to play an installer. */
export const AppApkInstaller = {
  canUpdate: async () => (await installer()).canUpdate(),
  hasInstaller: async () => (await installer()).hasInstaller(),
  canInstall: async () => (await installer()).canInstall(),
  install: async (path: string) => (await installer()).install(await Files.read(path)),
  openInstallSettings: async () => (await installer()).openInstallSettings(),
  /** Opens nothing once it is no longer wanted. */
  openStore: async (wanted: AbortSignal) => (await installer()).openStore(wanted),
  isArchive: async (path: string) =>
    (await namesInZip(await Files.read(path))).includes('AndroidManifest.xml'),
}

async function installer() {
  if (!besideStudio()) return browser
  const state = await withLimit(askStudio<{ played: boolean }>('installer'), 1000).catch(() => undefined)
  return state?.played ? played : browser
}

const browser: Installer = {
  canUpdate: async () => (await browser.hasInstaller()) || hasNewerBuild(),
  hasInstaller: async () => navigator.userAgent.includes('Android'),
  canInstall: async () => true,
  async install(file) {
    saveDownload(new File([file], file.name, { type: 'application/vnd.android.package-archive' }))
    return true
  },
  openInstallSettings: async () => {},
  // A page's store is the place that it came from.
  async openStore(wanted) {
    if (!(await hasNewerBuild(wanted))) return false
    location.reload()
    return true
  },
}

const ask = async (method: string, told = {}) =>
  (await askStudio<{ answer: unknown }>(`installer/${method}`, told)).answer === true

const played: Installer = {
  canUpdate: async () => true,
  hasInstaller: () => ask('hasInstaller'),
  canInstall: () => ask('canInstall'),
  install: ({ name, size }) => ask('install', { name, size }),
  openInstallSettings: async () => void (await ask('openInstallSettings')),
  openStore: () => ask('openStore'),
}
