import { makeAutoObservable } from 'mobx'
import { Files } from '../../phone/files.ts'
import { LaunchScreen } from '../../phone/launch-screen.ts'
import { piecesOf, request } from '../../phone/network.ts'
import { pause } from '../../phone/waiting.ts'
import { AppRuntimeConfig } from '../server/runtime-config.ts'
import { isWebAddress } from '../server/server-link.ts'
import { QvStorage } from '../storage.ts'
import { looksLikeSplashImage } from './picture-signature.ts'

const urlKey = 'splash_welcome_remote_url'
const pathKey = 'splash_welcome_file_path'
const folder = 'support/splash_welcome'
const largest = 12 * 1024 * 1024

const log = (text: string, ...more: unknown[]) => console.debug(`[SPLASH] ${text}`, ...more)
const stored = (key: string) => QvStorage.get(key, 'text')?.trim() ?? ''

/** The splash picture that the server may set: fetched at the end of one start, shown from the next. */
class WelcomeImage {
  /** Held, so that the browser keeps it decoded. */
  private picture?: HTMLImageElement = undefined
  #running?: Promise<void>

  constructor() {
    makeAutoObservable(this)
  }

  /** What the kept picture can be shown from, once it has been decoded. */
  get source() {
    return this.picture?.src ?? ''
  }

  /** Gets the kept picture ready to paint. One that can't be decoded is thrown away, and fetched again later. */
  async prepareCachedFile() {
    // What the launch screen shows goes on showing, with nothing in between.
    const shown = LaunchScreen.keptPicture
    this.picture = shown
    try {
      const path = await pathOnceStorageOpens()
      if (!path || !(await isReady(path))) return void (shown && LaunchScreen.setPicture(undefined))
      const file = await Files.read(path)
      const picture = shown ?? Object.assign(new Image(), { src: URL.createObjectURL(file) })
      const decoded = await picture.decode().then(
        () => true,
        () => false,
      )
      this.picture = decoded ? picture : undefined
      if (!decoded) await discard(path)
      else if (!shown) void LaunchScreen.setPicture(file)
    } catch (error) {
      log(`欢迎图读取失败 ${error}`)
    }
  }

  /** Fetches the configured picture, if it is a new one. All callers share the one that runs; it never fails. */
  syncForNextLaunch = (): Promise<void> => {
    this.#running ??= sync()
      .catch((error) => log(`欢迎图更新失败 ${error}`, error))
      .finally(() => (this.#running = undefined))
    return this.#running
  }
}

export const SplashWelcomeImage = new WelcomeImage()

async function pathOnceStorageOpens() {
  for (let waited = 0; !QvStorage.isOpen && waited < 800; waited += 40) await pause(40)
  return stored(pathKey)
}

const isReady = (path: string) =>
  Files.read(path).then(
    (file) => file.size > 0,
    () => false,
  )

async function discard(path: string) {
  await Files.remove(path)
  await LaunchScreen.setPicture(undefined)
  if (stored(pathKey) === path) await QvStorage.remove(pathKey)
  log('欢迎图解码失败，已丢弃本地文件')
}

async function sync() {
  await AppRuntimeConfig.ensure('欢迎图')
  if (!(await QvStorage.ensureReady())) return
  const address = AppRuntimeConfig.get('app_splash_welcome') ?? ''
  const path = stored(pathKey)
  const installed = path !== '' && (await isReady(path))
  if (!isWebAddress(address) || !URL.canParse(address) || (installed && address === stored(urlKey))) {
    log('欢迎图无需更新')
    if (installed) await removeOthers(path)
    return
  }
  const picture = await download(address)
  if (picture) await install(picture, address)
}

/** The picture, unless the server sends something else or too much of it. */
async function download(address: string): Promise<Blob | undefined> {
  const stop = new AbortController()
  const limits = { connect: 10_000, receive: 20_000 }
  const answer = await request({ method: 'GET', url: address, limits, signal: stop.signal })
  const refuse = (reason: string) => {
    stop.abort()
    log(`欢迎图下载失败 ${reason}`)
    return undefined
  }
  if (answer.status !== 200) return refuse(`status=${answer.status}`)
  const chunks: Uint8Array<ArrayBuffer>[] = []
  let size = 0
  for await (const chunk of piecesOf(answer.body)) {
    chunks.push(chunk as Uint8Array<ArrayBuffer>)
    size += chunk.length
    if (size > largest) return refuse('大小无效')
  }
  if (!size) return refuse('大小无效')
  const picture = new Blob(chunks)
  const head = new Uint8Array(await picture.slice(0, 16).arrayBuffer())
  return looksLikeSplashImage(head) ? picture : refuse('不是图片')
}

async function install(picture: Blob, address: string) {
  const path = `${folder}/${Date.now()}.img`
  await Files.write(path, picture)
  if (!(await QvStorage.set(pathKey, path))) return Files.remove(path)
  await LaunchScreen.setPicture(picture)
  if (!(await QvStorage.set(urlKey, address))) return log('欢迎图地址未写入，下次会重试')
  await removeOthers(path)
  log('欢迎图已缓存，下次启动使用')
}

/** The picture on the screen was read already: its file may go. */
async function removeOthers(path: string) {
  for (const file of await Files.list(folder)) if (file !== path) await Files.remove(file)
}
