/*
 * Checks a video's counts and marks against a served API, reading them from the observable object
 * that the rails use. Each test signs in first, because the objects are kept per user, and takes
 * clip ids and users of its own so that the tests don't meet in shared state.
 */
import { expect, inject, test } from 'vitest'
import { serveApi } from '../../../../tests/server.ts'
import { signInAtStudio } from '../../../../tests/signed-in.ts'
import { setApiRoad } from '../../../phone/network.ts'
import { homeVideoClip } from '../home-video-clip.ts'
import { HomeVideoActions as Actions } from './video-actions.ts'

const clip = (id: string) => homeVideoClip({ id, title: '灯塔', likes: 5000, comments: 7000 })

test("a server that is down leaves the clip's counts, takes a like back, and is asked again", async () => {
  await signInAtStudio('13917000001')
  await serveApi(() => ({ code: 500 }))
  const social = Actions.of(clip('2104011'))
  await Actions.ensureEngagement(clip('2104011'))
  const liking = Actions.toggleLike(clip('2104011'))
  // Read before the like is awaited: the mark is set at once, and the failed answer takes it back.
  expect(social).toMatchObject({ liked: true, likeCount: 5000, commentCount: 7000 })
  await liking
  expect(social).toMatchObject({ liked: false, likeCount: 5000 })

  setApiRoad(inject('api'))
  await Actions.ensureEngagement(clip('2104011'))
  expect(social.commentCount).toBeLessThan(7000)
})

test('marks belong to the article and to their user, counts to everybody', async () => {
  await signInAtStudio('13917000002')
  await Actions.ensureEngagement(clip('2104012#0'))
  // Likes through #1 what was loaded through #0: both clips lead to one article, so they share one
  // object.
  await Actions.toggleLike(clip('2104012#1'))
  await Actions.toggleFavorite(clip('2104012#1'))
  const { likeCount } = Actions.of(clip('2104012#0'))

  await signInAtStudio('13917000003')
  expect(Actions.of(clip('2104012'))).toMatchObject({ liked: false, favorited: false, likeCount })
  await signInAtStudio('13917000002')
  await Actions.ensureEngagement(clip('2104012'))
  expect(Actions.of(clip('2104012'))).toMatchObject({ liked: true, favorited: true, likeCount })
})
