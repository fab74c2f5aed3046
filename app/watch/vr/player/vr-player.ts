/*
 * Runs the page of the 360° player from entry to close, joining the playback, the controls over it
 * and the visit that holds the item's data. On init it follows the app state and the page stack,
 * then stops television playback, loads the detail and opens the film. The reactions, the listener
 * and the timer hang on one abort signal, so closing ends them together.
 */
import { makeAutoObservable, reaction } from 'mobx'
import { showAppShareSheet } from '../../../content/share/share-sheet.tsx'
import type { Layer } from '../../../core/navigator/layer.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import type { Controller } from '../../../core/registry.ts'
import { stopTvPlaybackForExternalVideo } from '../../../media/audible-source.ts'
import { AutoHide } from '../../../media/controls/auto-hide.ts'
import { AppLifecycle } from '../../../phone/lifecycle.ts'
import { PanoramaView } from '../../../phone/panorama/panorama-view.ts'
import { preferPortrait } from '../../../phone/system-ui.ts'
import { showVrCommentsSheet } from './vr-comments-sheet.tsx'
import { VrPlayback } from './vr-playback.ts'
import { VrVisit, type VrPlayerArguments } from './vr-visit.ts'

/** The film's first bytes go before the counts. */
const engagementDelay = 2000

/** The player's page: how it is entered, whether it is seen, and what lies over the panorama. */
export class VrPlayer implements Controller {
  readonly visit: VrVisit
  /**
   * The factory reads the chrome when it runs, not here, because that field is set after this one.
   */
  readonly playback: VrPlayback = new VrPlayback(
    (options, events) =>
      new PanoramaView(options, { ...events, tap: this.onBlankTap, dragStart: this.chrome.hide }),
  )
  readonly chrome: AutoHide = new AutoHide(() => this.chromeMayHide)
  /** The drag guide shows once. */
  guide: 'due' | 'showing' | 'seen' = 'due'
  sheetOpen = false
  /**
   * A missing state counts as resumed, so the page isn't taken for hidden before a state is known.
   */
  inBackground = (AppLifecycle.state ?? 'resumed') !== 'resumed'
  #layer: Layer
  #life = new AbortController()

  constructor(args: VrPlayerArguments, layer: Layer) {
    this.visit = new VrVisit(args)
    this.#layer = layer
    makeAutoObservable(this)
  }

  onInit() {
    const { playback, chrome, visit } = this
    // Each init needs a fresh controller: reactions given an aborted signal would never run.
    const { signal } = (this.#life = new AbortController())
    visit.begin()
    chrome.start()
    const unfollow = AppLifecycle.listen((state) => (this.inBackground = state !== 'resumed'))
    signal.addEventListener('abort', unfollow)
    // Playback is visible only while the app is resumed and this page's layer is on top. Firing at
    // once hands over the first value.
    reaction(
      () => !this.inBackground && QvNavigator.pages.at(-1) === this.#layer,
      (visible) => playback.setVisible(visible),
      { signal, fireImmediately: true },
    )
    reaction(
      () => playback.phase === 'ready',
      (ready) => ready && void visit.loadEngagement(),
      { signal },
    )
    // This doesn't fire at the start, so the guide stays due until the chrome is first seen over a
    // ready film.
    reaction(() => playback.phase === 'ready' && playback.visible && chrome.visible, this.leadGuide, {
      signal,
    })
    void this.enter(signal)
  }

  onUserChange() {
    this.visit.onUserChange()
  }

  onClose() {
    this.#life.abort()
    this.visit.end()
    this.chrome.stop()
    this.playback.reset()
    void preferPortrait()
  }

  /**
   * Loads the detail again before opening, since the address may have been what was missing.
   * Outside the failed phase it does nothing.
   */
  retry = async () => {
    const { signal } = this.#life
    if (this.playback.phase !== 'failed') return
    this.playback.reset()
    await this.visit.loadDetail()
    if (!signal.aborted) this.playback.open(this.visit.item.url)
  }

  openComments = () => this.holdChromeFor(() => showVrCommentsSheet(this.visit.item.id))

  openShare = () => {
    const { shareUrl, title, summary: intro, cover } = this.visit.item
    return this.holdChromeFor(() => showAppShareSheet(shareUrl, title, { intro, cover }))
  }

  /** While nobody sees the page, the chrome stays as it is. */
  private get chromeMayHide() {
    const { phase, drag, visible } = this.playback
    return phase === 'ready' && !drag && !this.sheetOpen && (visible || !this.chrome.visible)
  }

  /**
   * A failed television stop is only logged. The signal is checked after the waits, so a page
   * closed meanwhile neither records history nor opens a film.
   */
  private async enter(signal: AbortSignal) {
    const { visit } = this
    await stopTvPlaybackForExternalVideo().catch((error) =>
      console.debug(`VR player handoff failed: ${error}`),
    )
    if (!signal.aborted) await visit.loadDetail()
    if (signal.aborted) return
    visit.rememberHistory()
    this.playback.open(visit.item.url)
    // Without an address there is no film to wait for, so the counts are asked for at once. The
    // ready reaction may have asked sooner; this call then returns or replaces that request.
    const timer = setTimeout(visit.loadEngagement, visit.item.url ? engagementDelay : 0)
    signal.addEventListener('abort', () => clearTimeout(timer))
  }

  /**
   * The first true turns due into showing and the next change makes it seen. After a tap or a
   * sheet it is already seen and can't show again.
   */
  private leadGuide = (chromeIsSeen: boolean) => {
    this.guide = chromeIsSeen && this.guide === 'due' ? 'showing' : 'seen'
  }

  private onBlankTap = () => {
    this.guide = 'seen'
    this.chrome.show()
  }

  /**
   * A second call while a sheet is open does nothing. The flag is cleared even when the sheet
   * fails, or the chrome could never hide again.
   */
  private async holdChromeFor(sheet: () => Promise<unknown>) {
    if (this.sheetOpen) return
    this.sheetOpen = true
    this.guide = 'seen'
    await sheet().finally(() => (this.sheetOpen = false))
  }
}
