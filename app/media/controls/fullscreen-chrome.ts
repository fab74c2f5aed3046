import { makeAutoObservable, observableRef } from 'mobx'
import { text } from '../../core/language.ts'
import type { Controller } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { AutoHide } from './auto-hide.ts'
import type {
  FullscreenPlaybackBinding,
  FullscreenPlayerDescriptor,
  FullscreenQualityOption,
} from './fullscreen-descriptor.ts'

export type InlineMenu = 'rate' | 'quality'

export const playbackRates = [0.5, 0.75, 1, 1.25, 1.5, 2]
export const rateLabel = (rate: number) => `${rate.toFixed(2).replace(/0$/, '')}×`

/** The state behind the full-screen controls, from their coming to their going. */
export class FullscreenChrome implements Controller {
  readonly binding: FullscreenPlaybackBinding
  readonly bars = new AutoHide(() => this.binding.state.playing && this.dragged === undefined && !this.menu)
  descriptor: FullscreenPlayerDescriptor
  menu?: InlineMenu = undefined
  /** Where the finger holds the seek bar. */
  dragged?: number = undefined
  /** Once a seek has failed, none is offered again. */
  seekDisabled = false
  #restoreVolume = 100
  #closed = false

  constructor(binding: FullscreenPlaybackBinding, descriptor: FullscreenPlayerDescriptor) {
    this.binding = binding
    this.descriptor = descriptor
    makeAutoObservable(this, { binding: false, bars: false, descriptor: observableRef })
  }

  onInit() {
    this.descriptor.onActiveChanged?.(true)
    this.bars.start()
    if (this.descriptor.source !== 'liveRoom') return
    this.setMuted(false)
    if (!this.binding.state.playing) this.play()
  }

  onClose() {
    this.#closed = true
    this.bars.stop()
    this.descriptor.onActiveChanged?.(false)
  }

  get isReplay() {
    return this.descriptor.mode === 'replay'
  }

  get ended() {
    return this.isReplay && this.binding.state.completed
  }

  get position() {
    return this.dragged ?? this.binding.state.position
  }

  follow(descriptor: FullscreenPlayerDescriptor) {
    this.descriptor = descriptor
  }

  togglePlay = () => {
    this.bars.show()
    if (this.binding.state.playing) this.binding.pause()
    else this.play()
  }

  toggleMute = () => {
    this.bars.show()
    this.setMuted(this.binding.state.volume > 0)
  }

  dragTo = (position: number) => void (this.dragged = position)

  seekTo = async (position: number) => {
    this.dragged = undefined
    this.bars.show()
    if ((await this.binding.seek(position)) || this.#closed) return
    this.seekDisabled = true
    QvToast.show(text('跳转失败，已恢复实际进度', "Couldn't seek. Back at the actual position."))
  }

  openMenu(menu: InlineMenu) {
    this.menu = menu
  }

  closeMenu = () => void (this.menu = undefined)

  selectRate(rate: number) {
    this.closeMenu()
    this.binding.setRate(rate)
  }

  async selectQuality(option: FullscreenQualityOption) {
    this.closeMenu()
    try {
      await this.descriptor.onQualitySelected?.(option)
    } catch {
      QvToast.show(text('清晰度切换失败', "Couldn't change the quality"))
    }
  }

  private play() {
    if (this.ended) void this.binding.seek(0)
    this.binding.play()
  }

  private setMuted(muted: boolean) {
    this.#restoreVolume = this.binding.state.volume || this.#restoreVolume
    this.binding.setVolume(muted ? 0 : this.#restoreVolume)
    this.descriptor.onMuteChanged(muted)
  }
}
