import { makeAutoObservable, observableRef } from 'mobx'
import type { Controller } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { isWebAddress } from '../../core/server/server-link.ts'
import { AppApkInstaller } from '../../phone/apk-installer.ts'
import { Files } from '../../phone/files.ts'
import { AppLifecycle } from '../../phone/lifecycle.ts'
import { openOutside } from '../../phone/outside.ts'
import type { AppRelease, AppUpdatePlatform } from './app-release.ts'
import { AppPackageDownloader, type AppDownloadProgress } from './package-downloader.ts'
import { AppUpdatePackageStore } from './package-store.ts'

export type UpdatePhase = 'prompt' | 'downloading' | 'failed' | 'permission'

const noAddress = '更新地址暂不可用，请稍后重试'
const notOpened = '打开失败，请稍后重试'
const downloadFailed = '下载失败，请重试'

/** Hands out tickets, of which only the last one holds. */
class AppUpdateGate {
  #current?: AbortController

  begin() {
    this.#current?.abort()
    this.#current = new AbortController()
    return this.#current.signal
  }
}

/** Waits for a step, and ends the work there when its ticket has gone stale meanwhile. */
async function still<T>(ticket: AbortSignal, step: Promise<T>) {
  const answer = await step
  ticket.throwIfAborted()
  return answer
}

/** What the update dialog does: from the offer through the download to the installer. */
export class AppUpdate implements Controller {
  phase: UpdatePhase = 'prompt'
  progress: AppDownloadProgress = { received: 0 }
  installAllowed = false
  failureText = downloadFailed
  #release: AppRelease
  #platform: AppUpdatePlatform
  #closeDialog: () => void
  #gate = new AppUpdateGate()
  #packagePath?: string
  #stopWatching?: () => void

  constructor(release: AppRelease, platform: AppUpdatePlatform, closeDialog: () => void) {
    this.#release = release
    this.#platform = platform
    this.#closeDialog = closeDialog
    makeAutoObservable(this, { progress: observableRef }, { autoBind: true })
  }

  onInit() {
    this.#stopWatching = AppLifecycle.listen((state) => state === 'resumed' && void this.learnPermission())
    if (this.#platform === 'android') this.offerKeptPackage(this.#gate.begin()).catch(() => {})
  }

  onClose() {
    this.#stopWatching?.()
    this.#gate.begin()
  }

  async update() {
    if (this.phase === 'downloading') return
    if (this.#platform === 'ios') return this.openStorePage()
    await this.attempt(async (ticket) => {
      const hasInstaller = AppApkInstaller.hasInstaller().catch(() => true)
      if (!(await still(ticket, hasInstaller))) return this.openStore(ticket)
      if (!AppPackageDownloader.accepts(this.#release.url1)) return QvToast.show(noAddress)
      const kept = await still(ticket, this.findKept())
      await (kept ? this.handOver(kept, ticket) : this.download(ticket))
    })
  }

  async install() {
    await this.attempt(async (ticket) => {
      const path = this.#packagePath
      if (!path || !(await still(ticket, Files.exists(path)))) return void (this.phase = 'prompt')
      if ((await this.handOver(path, ticket)) === 'notAllowed') await this.openSettings(ticket)
    })
  }

  allow() {
    return this.attempt(this.openSettings)
  }

  /** While it downloads, this cancels. Nothing goes on while the dialog fades. */
  close() {
    this.#gate.begin()
    this.#closeDialog()
  }

  private async attempt(work: (ticket: AbortSignal) => Promise<unknown>) {
    const ticket = this.#gate.begin()
    try {
      await work(ticket)
    } catch (error) {
      if (ticket.aborted) return
      console.debug(`[UPDATE] ${error}`)
      this.fail(downloadFailed)
    }
  }

  private fail(words: string) {
    this.failureText = words
    this.phase = 'failed'
  }

  private findKept() {
    return AppUpdatePackageStore.findReady(this.#release.url1, this.#release.ver1).catch(() => undefined)
  }

  private async offerKeptPackage(ticket: AbortSignal) {
    const path = await still(ticket, this.findKept())
    if (!path) return
    if (!(await still(ticket, isPackage(path)))) return this.dropPackage()
    const allowed = AppApkInstaller.canInstall().catch(() => false)
    this.awaitPermission(path, await still(ticket, allowed))
  }

  private awaitPermission(path: string, allowed: boolean) {
    this.#packagePath = path
    this.installAllowed = allowed
    this.phase = 'permission'
  }

  private async dropPackage() {
    this.#packagePath = undefined
    await AppUpdatePackageStore.discardReady().catch(() => {})
  }

  private async download(ticket: AbortSignal, { replacing = false } = {}) {
    const { url1, ver1 } = this.#release
    const { partialPath } = AppUpdatePackageStore
    this.progress = { received: 0 }
    this.phase = 'downloading'
    await AppPackageDownloader.download(url1, partialPath, ticket, (progress) => (this.progress = progress))
    const committed = AppUpdatePackageStore.commit(url1, ver1).catch(async (error: unknown) => {
      await Files.remove(partialPath)
      throw error
    })
    await this.handOver(await still(ticket, committed), ticket, { replacing })
  }

  /** A bad package is downloaded again, once. */
  private async handOver(path: string, ticket: AbortSignal, { replacing = false } = {}) {
    if (!(await still(ticket, isPackage(path)))) {
      await still(ticket, this.dropPackage())
      if (replacing) this.fail('安装包无效，请重试')
      else await this.download(ticket, { replacing: true })
      return 'invalid'
    }
    if (!(await still(ticket, AppApkInstaller.canInstall()))) {
      this.awaitPermission(path, false)
      return 'notAllowed'
    }
    if (!(await still(ticket, AppApkInstaller.install(path)))) throw new Error('The installer refused')
    this.close()
    QvToast.show('请在系统安装界面完成安装')
    return 'started'
  }

  private async openSettings(ticket: AbortSignal) {
    await AppApkInstaller.openInstallSettings().catch(() => ticket.aborted || QvToast.show(notOpened))
    // Settings that lie over the app bring no return to it.
    await this.learnPermission()
  }

  private async learnPermission() {
    if (this.phase === 'permission')
      this.installAllowed = await AppApkInstaller.canInstall().catch(() => this.installAllowed)
  }

  private async openStore(ticket: AbortSignal) {
    const opened = AppApkInstaller.openStore(ticket).catch(() => false)
    if (await still(ticket, opened)) this.close()
    else QvToast.show(notOpened)
  }

  private openStorePage() {
    const { url2 } = this.#release
    if (!isWebAddress(url2) || !URL.canParse(url2)) QvToast.show(noAddress)
    else if (openOutside(url2)) this.close()
    else QvToast.show(notOpened)
  }
}

/** What can't be checked isn't installed. */
const isPackage = (path: string) => AppApkInstaller.isArchive(path).catch(() => false)
