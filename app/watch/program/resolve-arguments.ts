/*
 * Turns a route's untyped argument into LiveProgramPageArgs, trying ready-made objects first, then
 * a subject id, then a programme or its id.
 */
import { LiveProgram } from '../../content/live-program.ts'
import { LiveProgramPageArgs } from '../../content/open-live-program.ts'
import { fieldText, isFields } from '../../core/server/fields.ts'
import { LiveStreamPlayerSession } from '../../media/live/live-stream-session.ts'
import { LivePageRepository } from './live-page-repository.ts'

/** Reads whatever the route was given: links from a server bring a map or a bare id. */
export function resolveLiveProgramArguments(given: unknown): LiveProgramPageArgs | undefined {
  if (given instanceof LiveProgramPageArgs) return given
  if (given instanceof LiveProgram) return new LiveProgramPageArgs(given)
  // A bare id is wrapped, so 'rec_hot_cycling' and { id: 'rec_hot_cycling' } take the same path.
  const map = isFields(given) ? given : { id: given }
  const initialMuted = map.initialMuted === true
  // A subject id wins over a programme in the same map: { live_subject_id: 4, program } opens
  // subject '4' as slow live.
  const subjectId = fieldText(map.liveSubjectId ?? map.live_subject_id)
  if (subjectId) return LiveProgramPageArgs.slowLive(subjectId, { initialMuted })
  const program =
    map.program instanceof LiveProgram ? map.program : LivePageRepository.findById(fieldText(map.id))
  // Anything but a real session is dropped, so {} becomes undefined.
  const playbackSession =
    map.playbackSession instanceof LiveStreamPlayerSession ? map.playbackSession : undefined
  return (
    program &&
    new LiveProgramPageArgs(program, { initialMuted, playbackSession, liveSubjectId: program.liveSubjectId })
  )
}
