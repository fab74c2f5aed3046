const names = new Set([
  'cache',
  'cache-on-disk',
  'cache-secs',
  'demuxer-readahead-secs',
  'demuxer-max-bytes',
  'demuxer-max-back-bytes',
  'cache-pause',
  'cache-pause-initial',
  'cache-pause-wait',
  'demuxer-lavf-analyzeduration',
  'demuxer-lavf-probe-info',
  'network-timeout',
  'vid',
  'hwdec',
  'video-sync',
  'interpolation',
])

/**
 * The engine's command for a property that a page sets; undefined for one that pages may not set.
 * Many engine properties reach files and programs, so only those that tune a stream are open.
 */
export function pageProperty(name: string, value: string) {
  if (names.has(name)) return ['set', name, value]
  // The same option guards the protocols.
  if (name === 'demuxer-lavf-o-add' && /^live_start_index=-?\d{1,6}$/.test(value)) return demuxerOption(value)
  return undefined
}

/** The command that sets one `name=value` among the demuxer's options. */
export const demuxerOption = (option: string) => ['change-list', 'demuxer-lavf-o', 'append', option]
