import { QvNavigator } from '../core/navigator/navigator.ts'
import { LiveProgram } from './live-program.ts'

interface Options {
  initialMuted?: boolean
  liveSubjectId?: string
  /** A `LiveStreamPlayerSession` whose running stream the room takes over. */
  playbackSession?: object
  isSlowLive?: boolean
  isSubjectLive?: boolean
}

/** What the page of a live programme is opened with. */
export class LiveProgramPageArgs {
  readonly program: LiveProgram
  readonly initialMuted: boolean
  readonly liveSubjectId?: string
  readonly playbackSession?: object
  readonly isSlowLive: boolean
  readonly isSubjectLive: boolean

  constructor(program: LiveProgram, options: Options = {}) {
    this.program = program
    this.initialMuted = options.initialMuted ?? false
    this.liveSubjectId = options.liveSubjectId
    this.playbackSession = options.playbackSession
    this.isSlowLive = options.isSlowLive ?? false
    this.isSubjectLive = options.isSubjectLive ?? false
  }

  /** A room of which only the subject's id is known; it loads the rest. */
  static live(subjectId: string) {
    return ofSubject(subjectId.trim(), 'live', '直播', { isSubjectLive: true })
  }

  static slowLive(subjectId: string, { initialMuted = false } = {}) {
    return ofSubject(subjectId.trim(), 'slow', '慢直播', { isSlowLive: true, initialMuted })
  }

  get effectiveLiveSubjectId() {
    return this.liveSubjectId?.trim() || this.program.effectiveLiveSubjectId
  }
}

function ofSubject(id: string, category: string, source: string, options: Options) {
  const program = new LiveProgram({ id, liveSubjectId: id, category, source })
  return new LiveProgramPageArgs(program, { ...options, liveSubjectId: id })
}

/** Opens a live room by its subject's id, a programme in hand, or what the arguments say; ends when it closes. */
export async function openLiveProgram(
  target: string | LiveProgram | LiveProgramPageArgs,
  { again = false } = {},
) {
  const given = argumentsFor(target)
  if (given.effectiveLiveSubjectId) await QvNavigator.push('/live-program', given, { again })
}

function argumentsFor(target: string | LiveProgram | LiveProgramPageArgs) {
  if (typeof target === 'string') return LiveProgramPageArgs.live(target)
  return target instanceof LiveProgram ? new LiveProgramPageArgs(target) : target
}
