import { makeAutoObservable } from 'mobx'
import { AndroidRootBack } from '../../phone/android-root-back.ts'
import { AppLifecycle, type LifecycleState } from '../../phone/lifecycle.ts'
import { warmUp } from '../../phone/picture-warm-up.ts'
import { pause } from '../../phone/waiting.ts'
import { LaunchTrace } from './launch-trace.ts'
import { Preparation } from './preparation.ts'
import { QvStorage } from '../storage.ts'
import { consentGatedServices, launchReadySteps } from './launch-steps.ts'
import { OpenScreenAd } from './open-screen-ad.ts'
import { StartupLaunchStore } from './startup-launch-store.ts'

export type LaunchStage = 'splash' | 'guide' | 'ad'

const splashMinimum = 1500

/** What the home page shows first is ready when the splash goes. */
const homeChrome = [
  'home_redesign/icons/brand_palm.png',
  'home_redesign/icons/mascot_monkey.png',
  'home_redesign/icons/orvek_watch_tv.gif',
  'home_redesign/topics/activity_report_bg.png',
  'icons/tabbar/tavrin_circle.png',
  'icons/tabbar/navbar_background.png',
]

/** Leads from the first frame to the home page. */
export class LaunchController {
  /** The consent dialog plugs in here; it answers true when the user agrees. */
  static askConsent = async (): Promise<unknown> => undefined
  /** The home feature plugs in here what a finished guide means to it. */
  static onGuideFinished = async (): Promise<void> => {}

  stage: LaunchStage = 'splash'
  /** The main screen builds up behind the splash of a later start, so that it is there when that goes. */
  homeBegins = false
  launchDone = false
  completing = false
  guideIndex = 0
  inBackground = false
  readonly ad = new OpenScreenAd(this)
  #splashShownAt?: number
  #stopWatching?: () => void

  constructor() {
    makeAutoObservable(this, { ad: false })
  }

  onInit() {
    this.#stopWatching = AppLifecycle.listen((state) => this.onLifecycle(state))
    requestAnimationFrame(() =>
      setTimeout(() => {
        this.#splashShownAt = performance.now()
        for (const picture of homeChrome) void warmUp(`/assets/${picture}`, '首页首帧图')
        void this.#bootstrap()
      }),
    )
  }

  onClose() {
    this.#stopWatching?.()
    this.ad.stop()
  }

  /** Done, or about to be. */
  get over() {
    return this.launchDone || this.completing
  }

  /** Whether this start showed an ad: the home page then spares the user its own. */
  get adShown() {
    return this.ad.adVisible
  }

  async #bootstrap() {
    LaunchTrace.mark('bootstrap')
    try {
      await Preparation.done
      await this.#chooseRoad()
    } catch (error) {
      console.error(`启动流程失败: ${error}`, error)
      this.completeLaunch()
    }
  }

  async #chooseRoad() {
    if (!QvStorage.isOpen) return this.completeLaunch()
    if (!StartupLaunchStore.isPrivacyAgreed) {
      if ((await LaunchController.askConsent()) !== true) return AndroidRootBack.finishActivity()
      await StartupLaunchStore.writePrivacyAgreed()
    }
    if (StartupLaunchStore.isPrivacyAgreed) void consentGatedServices.run().catch(() => {})
    if (StartupLaunchStore.isOnboardingCompleted) {
      this.homeBegins = true
      return this.ad.prepareOpenScreenAd()
    }
    await warmUp('/assets/app/guide_1.png', '引导图')
    await this.awaitWelcomeMinimum()
    if (!this.over) this.stage = 'guide'
  }

  get #splashTimeLeft() {
    return Math.max(0, (this.#splashShownAt ?? -Infinity) + splashMinimum - performance.now())
  }

  awaitWelcomeMinimum() {
    return pause(this.#splashTimeLeft)
  }

  showAd() {
    this.stage = 'ad'
  }

  onGuidePageChanged(index: number) {
    this.guideIndex = index
  }

  async finishGuide() {
    if (this.over) return
    try {
      await StartupLaunchStore.writeOnboardingCompleted()
      await LaunchController.onGuideFinished()
    } catch (error) {
      console.error(`保存引导完成失败: ${error}`, error)
    }
    this.completeLaunch()
  }

  /** Ends the launch; the splash stays for its shortest time first. */
  completeLaunch() {
    if (this.over) return
    this.completing = true
    this.ad.stop()
    if (this.stage === 'splash' && this.#splashTimeLeft)
      void this.awaitWelcomeMinimum().then(() => this.#finish())
    else this.#finish()
  }

  #finish() {
    this.launchDone = true
    console.debug('[AD] 进入首页')
    LaunchTrace.mark('launch-complete')
    void launchReadySteps.run().catch(() => {})
  }

  private onLifecycle(state: LifecycleState) {
    if (this.over || state === 'inactive') return
    this.inBackground = state !== 'resumed'
    if (this.stage !== 'ad') return
    if (this.inBackground) this.ad.interrupt()
    else if (this.ad.interrupted) this.completeLaunch()
  }
}
