import type { EnginePlayer } from '../../../phone/media-engine.ts'

/** Live starts near its edge and holds little; a replay starts at its beginning and reads well ahead. */
const properties: Record<string, [live: string, replay: string] | string> = {
  cache: 'yes',
  'cache-on-disk': 'no',
  'cache-secs': ['1.5', '8'],
  'demuxer-readahead-secs': ['1', '6'],
  'demuxer-max-bytes': ['4194304', '8388608'],
  'demuxer-max-back-bytes': ['1048576', '2097152'],
  'cache-pause': 'yes',
  'cache-pause-initial': 'yes',
  'cache-pause-wait': ['0.3', '0.5'],
  'demuxer-lavf-analyzeduration': ['0.3', '1'],
  'demuxer-lavf-probe-info': ['nostreams', 'yes'],
  'demuxer-lavf-o-add': ['live_start_index=-3', 'live_start_index=0'],
  'network-timeout': ['15', '20'],
  vid: 'no',
  hwdec: 'no',
  'video-sync': 'audio',
  interpolation: 'no',
}

const column = (index: 0 | 1) =>
  Object.fromEntries(
    Object.entries(properties).map(([name, value]) => [name, Array.isArray(value) ? value[index] : value]),
  )

export const NativeStreamTuning = {
  radioProperties: column(0),
  radioReplayProperties: column(1),

  /** What the engine doesn't take is left as it is. */
  apply: (player: EnginePlayer, set: Record<string, string>) =>
    Promise.allSettled(Object.entries(set).map(([name, value]) => player.setProperty(name, value))),
}
