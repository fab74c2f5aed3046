import { useRef, useState, type ComponentProps } from 'react'
import { FullscreenButton, MuteButton, PlayButton } from '../controls/player-buttons.tsx'
import type { LiveStreamPlayerState } from './live-stream-player-state.ts'
import { LiveStreamPlayer } from './live-stream-player.tsx'

const live = '/films/harbour/clip/wide/live.m3u8'
const qualities = ['超清', '高清', '标清'].map((label) => ({ id: label, label }))

/** The least that a host has to do. Without a title there are no full-screen controls. */
function Host({ title, ...props }: Partial<ComponentProps<typeof LiveStreamPlayer>> & { title?: string }) {
  const player = useRef<LiveStreamPlayerState>(null)
  const [paused, setPaused] = useState(false)
  const [muted, setMuted] = useState(true)
  const [status, setStatus] = useState('loading')
  const [quality, setQuality] = useState('高清')
  return (
    <div style={{ background: '#23262e', color: '#fff' }}>
      <div style={{ aspectRatio: 16 / 9 }}>
        <LiveStreamPlayer
          ref={player}
          url={live}
          coverUrl="/pictures/harbour/clip/848x480.jpg"
          paused={paused}
          muted={muted}
          onStatusChanged={setStatus}
          onFailure={({ kind, attempts }) => setStatus(`${kind}, ${attempts}`)}
          fullscreenDescriptor={
            title
              ? {
                  source: 'liveRoom',
                  mode: props.isReplay ? 'replay' : 'live',
                  title,
                  seekable: Boolean(props.isReplay),
                  qualities,
                  selectedQualityId: quality,
                  onMuteChanged: setMuted,
                  onQualitySelected: async ({ id }) => setQuality(id),
                }
              : undefined
          }
          {...props}
        />
      </div>
      <div style={{ display: 'flex', alignItems: 'center' }}>
        <PlayButton playing={!paused} onClick={() => setPaused(!paused)} />
        <span style={{ flex: 1 }}>{status}</span>
        <MuteButton muted={muted} onClick={() => setMuted(!muted)} />
        <FullscreenButton onClick={() => player.current?.openFullscreen({ ensurePlaying: true })} />
      </div>
    </div>
  )
}

export const Live = () => <Host title="慢直播｜港口的一天" />
export const Replay = () => (
  <Host
    title="开渔节特别节目：千帆竞发，跟着船队出海去看第一网"
    url="/films/fishing/clip/wide/5700.m3u8"
    isReplay
    initialPosition={512_000}
  />
)
export const BareFullscreen = () => (
  <Host danmakuLayer={<p style={{ position: 'absolute', top: 8, right: 40 }}>今天的海真蓝</p>} />
)
export const Dead = () => <Host url="/films/gone.m3u8" />
