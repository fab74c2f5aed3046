import koffi from 'koffi'

const fileNames = ['libmpv.so.2', 'libmpv.so.1', 'libmpv.2.dylib', 'libmpv-2.dll']

const flagFormat = 3

/** The events that the player follows, by their number in the client interface. */
const eventNames = {
  1: 'shutdown',
  5: 'reply',
  6: 'start-file',
  7: 'end-file',
  21: 'playback-restart',
  22: 'property-change',
} as const

export interface MpvEvent {
  name: (typeof eventNames)[keyof typeof eventNames] | undefined
  /** The command that a reply answers. */
  id: number
  /** Why a command failed. */
  failure?: string
  /** How a file ended; `stop` also stands for its replacement by another. */
  end?: { reason: 'finished' | 'stop' | 'failed'; message: string }
  /** The new value of an observed flag. */
  flag?: boolean
}

export type Libmpv = ReturnType<typeof loadLibmpv>

/** Loads the library of the device; throws where there is none. */
export function loadLibmpv() {
  const library = openLibrary()
  const Event = koffi.struct({ id: 'int', error: 'int', userdata: 'uint64_t', data: 'void *' })
  const EndFile = koffi.struct({ reason: 'int', error: 'int' })
  const Property = koffi.struct({ name: 'const char *', format: 'int', data: 'void *' })

  const create = library.func('void *mpv_create()')
  const initialise = library.func('int mpv_initialize(void *player)')
  const setOption = library.func(
    'int mpv_set_option_string(void *player, const char *name, const char *value)',
  )
  const command = library.func('int mpv_command_async(void *player, uint64_t id, const char **words)')
  const observe = library.func(
    'int mpv_observe_property(void *player, uint64_t id, const char *name, int format)',
  )
  const waitEvent = library.func('void *mpv_wait_event(void *player, double seconds)')
  const errorText = library.func('const char *mpv_error_string(int error)')

  function readEvent(pointer: unknown): MpvEvent {
    const { id, error, userdata, data } = koffi.decode(pointer, Event)
    const name = eventNames[id as keyof typeof eventNames]
    const event: MpvEvent = { name, id: Number(userdata) }
    if (name === 'reply' && error < 0) event.failure = errorText(error)
    if (name === 'end-file') {
      const end = koffi.decode(data, EndFile)
      const reason = end.reason === 0 ? 'finished' : end.reason === 4 ? 'failed' : 'stop'
      event.end = { reason, message: errorText(end.error) }
    }
    if (name === 'property-change') {
      const property = koffi.decode(data, Property)
      event.flag = property.format === flagFormat && koffi.decode(property.data, 'int') !== 0
    }
    return event
  }

  return {
    /** A player that is ready for commands. */
    createPlayer(options: Record<string, string>): unknown {
      const player = create()
      if (!player) throw new Error('libmpv gives no player')
      for (const [name, value] of Object.entries(options)) {
        const result = setOption(player, name, value)
        if (result < 0) throw new Error(`libmpv refuses ${name}=${value}: ${errorText(result)}`)
      }
      const result = initialise(player)
      if (result < 0) throw new Error(`libmpv doesn't start: ${errorText(result)}`)
      return player
    },

    /** Queues a command; its `reply` event carries the same number. */
    command: (player: unknown, id: number, ...words: string[]): void =>
      void command(player, id, [...words, null]),

    observeFlag: (player: unknown, name: string): void => void observe(player, 0, name, flagFormat),

    /** The next event. It is awaited on a thread of its own, so that everything else goes on. */
    nextEvent: (player: unknown) =>
      new Promise<MpvEvent>((done, fail) =>
        waitEvent.async(player, -1, (error: unknown, pointer: unknown) => {
          // The event lives only until the next one is awaited, so it is read at once.
          if (error) fail(error)
          else done(readEvent(pointer))
        }),
      ),
  }
}

function openLibrary() {
  for (const name of fileNames) {
    try {
      return koffi.load(name)
    } catch {
      // The next name may fit this system.
    }
  }
  throw new Error('libmpv is not installed')
}
