import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef } from 'react'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { text } from '../../core/language.ts'
import { useController } from '../../core/registry.ts'
import { useFullscreenBack } from '../use-fullscreen-back.ts'
import { FullscreenChrome, playbackRates, rateLabel } from './fullscreen-chrome.ts'
import {
  selectedQuality,
  type FullscreenPlaybackBinding,
  type FullscreenPlayerDescriptor,
} from './fullscreen-descriptor.ts'
import css from './fullscreen-player-controls.module.css'
import { FullscreenButton, MuteButton, PlayButton, PlayerBackButton } from './player-buttons.tsx'
import { PlayerClock } from './player-clock.tsx'
import { PlayerIcon } from './player-icon.tsx'
import { SeekBar } from './seek-bar.tsx'

interface Props {
  /** The engine that plays. */
  binding: FullscreenPlaybackBinding
  descriptor: FullscreenPlayerDescriptor
  /** Leaves full screen: the two buttons, and the system's back. */
  onExit(): void
}

const target = { box: 44, size: 24 }

/** The controls over TV, live rooms and their replays in full screen. They fill the nearest positioned box. */
export const FullscreenPlayerControls = observer(function FullscreenPlayerControls(props: Props) {
  const { binding, descriptor, onExit } = props
  const chrome = useController(() => new FullscreenChrome(binding, descriptor))
  useLayoutEffect(() => chrome.follow(descriptor), [descriptor])
  const back = () => (chrome.menu ? chrome.closeMenu() : onExit())
  useFullscreenBack(true, back)
  const box = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => box.current!.focus({ preventScroll: true }), [])
  const { playing, volume } = binding.state
  return (
    <div ref={box} className={css.controls} role="group" aria-label={descriptor.title} tabIndex={-1}>
      <div className={css.surface} onClick={chrome.bars.toggle} />
      {chrome.ended && (
        <button className={css.again} onClick={chrome.togglePlay}>
          <PlayerIcon name="replay" size={18} />
          {text('重新播放', 'Play again')}
        </button>
      )}
      <div className={css.chrome} data-shown={chrome.bars.visible} inert={Boolean(chrome.menu)}>
        <div className={css.top}>
          <PlayerBackButton {...target} onClick={back} data-testid="fullscreen-back" />
          <h2 data-testid="fullscreen-title">
            <TranslatedText text={descriptor.title} />
          </h2>
        </div>
        <div className={css.bottom}>
          {chrome.isReplay && <ReplaySeekBar chrome={chrome} />}
          <div className={css.row}>
            <PlayButton
              {...target}
              playing={playing}
              onClick={chrome.togglePlay}
              data-testid="fullscreen-play"
            />
            {chrome.isReplay && <ReplayClock chrome={chrome} />}
            <span className={css.gap} />
            {chrome.isReplay && <MenuButtons chrome={chrome} />}
            <MuteButton
              {...target}
              muted={!volume}
              onClick={chrome.toggleMute}
              data-testid="fullscreen-volume"
            />
            <FullscreenButton {...target} active onClick={back} data-testid="fullscreen-exit" />
          </div>
        </div>
      </div>
      {chrome.menu && <MenuPanel chrome={chrome} />}
    </div>
  )
})

interface Part {
  chrome: FullscreenChrome
}

const ReplaySeekBar = observer(function ReplaySeekBar({ chrome }: Part) {
  const { duration, buffered } = chrome.binding.state
  return (
    <SeekBar
      className={css.seek}
      position={chrome.position}
      duration={duration}
      buffered={buffered}
      disabled={!chrome.descriptor.seekable || chrome.seekDisabled}
      onDrag={chrome.dragTo}
      onSeek={chrome.seekTo}
      data-testid="fullscreen-seek"
    />
  )
})

const ReplayClock = observer(function ReplayClock({ chrome }: Part) {
  return <PlayerClock position={chrome.position} duration={chrome.binding.state.duration} fontSize={12} />
})

const MenuButtons = observer(function MenuButtons({ chrome }: Part) {
  const { descriptor, binding } = chrome
  const button = { className: css.words, 'aria-haspopup': 'menu' } as const
  return (
    <>
      <button {...button} onClick={() => chrome.openMenu('rate')} data-testid="fullscreen-rate">
        {rateLabel(binding.state.rate)}
      </button>
      {(descriptor.qualities?.length ?? 0) > 1 && (
        <button {...button} onClick={() => chrome.openMenu('quality')} data-testid="fullscreen-quality">
          {selectedQuality(descriptor)?.label || text('原画', 'Original')}
        </button>
      )}
    </>
  )
})

const MenuPanel = observer(function MenuPanel({ chrome }: Part) {
  const { descriptor, binding, menu } = chrome
  const heading = menu === 'rate' ? text('播放速度', 'Speed') : text('清晰度', 'Quality')
  const choices =
    menu === 'rate'
      ? playbackRates.map((rate) => ({
          label: rateLabel(rate),
          current: rate === binding.state.rate,
          select: () => chrome.selectRate(rate),
        }))
      : (descriptor.qualities ?? []).map((option) => ({
          label: option.label,
          current: option === selectedQuality(descriptor),
          select: () => chrome.selectQuality(option),
        }))
  return (
    <>
      <div className={css.scrim} onClick={chrome.closeMenu} />
      <div className={css.menu} role="menu" aria-label={heading}>
        <h3>{heading}</h3>
        {choices.map(({ label, current, select }, i) => (
          <button key={i} role="menuitemradio" aria-checked={current} autoFocus={current} onClick={select}>
            {label}
            {current && <PlayerIcon name="check" size={18} />}
          </button>
        ))}
      </div>
    </>
  )
})
