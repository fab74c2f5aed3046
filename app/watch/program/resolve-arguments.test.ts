/*
 * Feeds the resolver each shape a route may carry and compares the subject id that results, then
 * checks that input without a known programme yields undefined.
 */
import { expect, test } from 'vitest'
import { LiveProgram } from '../../content/live-program.ts'
import { LiveProgramPageArgs } from '../../content/open-live-program.ts'
import { resolveLiveProgramArguments } from './resolve-arguments.ts'

/**
 * The spaces are deliberate: the rows below expect '5', so the id must be trimmed on its way.
 */
const program = new LiveProgram({ id: 'p', liveSubjectId: ' 5 ' })

test.each<[unknown, string, object]>([
  [LiveProgramPageArgs.live(' 8 '), '8', { isSubjectLive: true, isSlowLive: false }],
  [program, '5', { program, isSubjectLive: false }],
  [{ liveSubjectId: ' 123 ', initialMuted: 'yes' }, '123', { isSlowLive: true, initialMuted: false }],
  [{ live_subject_id: 4, initialMuted: true, program }, '4', { isSlowLive: true, initialMuted: true }],
  [{ program, playbackSession: {} }, '5', { program, playbackSession: undefined }],
  [{ id: 'policy_brief', initialMuted: true }, 'policy_brief', { initialMuted: true, isSlowLive: false }],
  ['rec_hot_cycling', 'rec_hot_cycling', { program: { contentType: 'graphic' } }],
])('the route understands %j', (given, room, expected) => {
  expect(resolveLiveProgramArguments(given)).toMatchObject({ ...expected, effectiveLiveSubjectId: room })
})

// The last row holds a plain object, not a LiveProgram, so it is passed over; the map itself has
// no id to look up either.
test.each([undefined, {}, { id: 42 }, '42', { program: { id: 'festival_hot' } }])(
  '%j names no programme',
  (given) => {
    expect(resolveLiveProgramArguments(given)).toBeUndefined()
  },
)
