import type { AppVideoEngine } from '../engine/video-engine.ts'

type FullscreenPlaybackSource = 'television' | 'liveRoom'
type FullscreenPlaybackMode = 'live' | 'replay'

export interface FullscreenQualityOption {
  id: string
  label: string
}

/** What a host wants the full-screen controls to show. */
export interface FullscreenPlayerDescriptor {
  /** A live room's stream is made audible and playing on entry. */
  source: FullscreenPlaybackSource
  mode: FullscreenPlaybackMode
  title: string
  seekable: boolean
  /** Offered only where there are two or more. */
  qualities?: FullscreenQualityOption[]
  selectedQualityId?: string
  onMuteChanged(muted: boolean): void
  onQualitySelected?(option: FullscreenQualityOption): Promise<unknown>
  /** Told when the controls come and when they go. */
  onActiveChanged?(active: boolean): void
}

export const selectedQuality = ({ qualities = [], selectedQualityId }: FullscreenPlayerDescriptor) =>
  qualities.find(({ id }) => id === selectedQualityId) ?? qualities[0]

/** What the controls need of the player behind them; every engine is one. */
export type FullscreenPlaybackBinding = Pick<
  AppVideoEngine,
  'state' | 'play' | 'pause' | 'seek' | 'setVolume' | 'setRate'
>
