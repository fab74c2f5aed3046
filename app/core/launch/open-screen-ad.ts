import { makeAutoObservable } from 'mobx'
import { AppLifecycle } from '../../phone/lifecycle.ts'
import { warmUp } from '../../phone/picture-warm-up.ts'
import { pictureAddress } from '../../phone/pictures.ts'
import { withLimit } from '../../phone/waiting.ts'
import { QvDate } from '../formats/date.ts'
import { LaunchTrace } from './launch-trace.ts'
import { ServerLink } from '../server/server-link.ts'
import { QvStorage } from '../storage.ts'
import { firstAdPicture } from './first-ad-picture.ts'
import { StartupAdService, type Ad } from './startup-ad.ts'
import { StartupLaunchStore } from './startup-launch-store.ts'

/** What the ad has to know of the launch that it is part of. */
interface Launch {
  /** Done, or about to be. */
  readonly over: boolean
  readonly inBackground: boolean
  awaitWelcomeMinimum(): Promise<void>
  showAd(): void
  completeLaunch(): void
}

/** Both the list and the first picture have this long to arrive. */
const patience = 2000
const watchdog = 4000

/** The ads between the splash and the home page. Whatever goes wrong with them, the launch goes on. */
export class OpenScreenAd {
  ads: Ad[] = []
  adIndex = 0
  adCountdown = 3
  /** The first picture is on the screen. */
  adVisible = false
  interrupted = false
  #launch: Launch
  #firstPicture = ''
  #ended = false
  #countdownTimer?: ReturnType<typeof setInterval>
  #watchdogTimer?: ReturnType<typeof setTimeout>

  constructor(launch: Launch) {
    this.#launch = launch
    makeAutoObservable(this)
  }

  get currentAd(): Ad | undefined {
    return this.ads[this.adIndex]
  }

  get pictures() {
    return this.ads.map(({ image }, i) => (i ? pictureAddress(image) : this.#firstPicture))
  }

  /** Ends with the ad on the screen or with the launch complete. */
  async prepareOpenScreenAd() {
    LaunchTrace.mark('ad-wait-start')
    const trouble = await this.#prepare().catch((error) => `获取广告失败 ${error}`)
    if (trouble) console.debug(`[AD] 跳过 ${trouble}`)
    if (trouble || this.#launch.inBackground) this.#launch.completeLaunch()
    else if (!this.#launch.over) this.#launch.showAd()
    LaunchTrace.mark('ad-wait-end')
  }

  /** Answers why there is nothing to show, if so. */
  async #prepare() {
    const listTime = this.#timeLeftFromNow()
    const ads = await withLimit(StartupAdService.fetchRemoteConfig(), patience)
    if (listTime() < 0) return '等待超时'
    const [first] = ads
    if (!first) return '没有可展示广告'
    const pictureTime = this.#timeLeftFromNow()
    const picture = await firstAdPicture(first.image, pictureTime)
    if (!picture || pictureTime() < 0) return '图片未在时限内显示'
    this.#firstPicture = picture
    this.ads = ads
    await this.#launch.awaitWelcomeMinimum()
    return undefined
  }

  /** How long an ad may still take to be worth showing: negative once the user is away or the launch over. */
  #timeLeftFromNow() {
    const start = performance.now()
    return () => {
      const { over, inBackground } = this.#launch
      return !over && !inBackground ? start + patience - performance.now() : -1
    }
  }

  onAdPageMounted() {
    if (!this.#launch.over && !this.#watchdogTimer) this.#armWatchdog()
  }

  #armWatchdog() {
    clearTimeout(this.#watchdogTimer)
    this.#watchdogTimer = setTimeout(() => this.#launch.completeLaunch(), watchdog)
  }

  /** The first picture has painted. */
  onAdVisible() {
    const unseen = (AppLifecycle.state ?? 'resumed') !== 'resumed'
    if (this.#launch.over || this.adVisible || unseen) return
    this.adVisible = true
    console.debug(`[AD] 开始展示 数量 ${this.ads.length}`)
    LaunchTrace.mark('ad-visible')
    void recordImpression()
    this.#armWatchdog()
    for (const address of this.pictures.slice(1)) void warmUp(address, '开屏广告')
    this.#countdownTimer = setInterval(() => this.#tick(), 1000)
  }

  #tick() {
    if (this.adCountdown > 1) this.adCountdown--
    else this.#end('倒计时结束')
  }

  skipAd() {
    this.#end('用户跳过')
  }

  #end(reason: string) {
    if (this.#ended || this.#launch.over) return
    this.#ended = true
    console.debug(`[AD] ${reason}`)
    this.#launch.completeLaunch()
  }

  /** Opens where the ad leads. The launch completes underneath, at the latest when the watchdog says so. */
  async openAdTarget() {
    const link = this.currentAd?.link
    if (!link || !this.adVisible || this.#ended || this.#launch.over) return
    this.#ended = true
    clearInterval(this.#countdownTimer)
    await ServerLink.open(link, '广告').catch((error) => console.debug(`打开广告失败: ${error}`))
    this.#launch.completeLaunch()
  }

  selectAdPage(index: number) {
    if (this.ads[index]) this.adIndex = index
  }

  /** The user left the app while the ad was showing: the home page waits for the return. */
  interrupt() {
    this.interrupted = true
    clearInterval(this.#countdownTimer)
  }

  stop() {
    clearInterval(this.#countdownTimer)
    clearTimeout(this.#watchdogTimer)
    URL.revokeObjectURL(this.#firstPicture)
  }
}

async function recordImpression() {
  if (!QvStorage.isOpen) return
  const now = new Date()
  const day = QvDate.formatDateTime(now, 'yyyy-MM-dd')
  const before = StartupLaunchStore.readAdShowDate() === day ? StartupLaunchStore.readAdShowCount() : 0
  await StartupLaunchStore.writeAdImpression(day, before + 1, now.getTime())
}
