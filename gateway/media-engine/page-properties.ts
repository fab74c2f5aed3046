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

/** Streams may lead on to these and to nothing else, above all not to files. */
export const streamProtocols = 'protocol_whitelist=[http,https,httpproxy,tcp,tls,crypto]'

/**
 * The engine's own name and value for a property that a page sets; undefined for one that pages may not set.
 * Many engine properties reach files and programs, so only those that tune a stream are open.
 */
export function pageProperty(name: string, value: string): [name: string, value: string] | undefined {
  if (names.has(name)) return [name, value]
  // The engine takes additions only in its configuration file, and the same option guards the protocols.
  if (name === 'demuxer-lavf-o-add' && /^live_start_index=-?\d{1,6}$/.test(value))
    return ['demuxer-lavf-o', `${streamProtocols},${value}`]
  return undefined
}
