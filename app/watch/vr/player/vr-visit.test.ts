/*
 * Checks how a VR visit keeps likes and favourites, and how like counts are shortened. The first
 * test follows both marks into the user's lists and across a change of user. The second holds one
 * request open and refuses others, to see what the visit keeps.
 */
import { expect, onTestFinished, test } from 'vitest'
import { serveApi } from '../../../../tests/server.ts'
import { signInAtStudio } from '../../../../tests/signed-in.ts'
import { firstPanoramaId } from '../../../../studio/panoramas/panoramas.ts'
import { FavoriteRepository } from '../../../personal/favorites/favorite-repository.ts'
import { MineLikeRepository } from '../../../personal/likes/mine-like-repository.ts'
import { formatVrLikeCount } from './like-count.ts'
import { VrVisit, type VrPlayerArguments } from './vr-visit.ts'

/**
 * Ends the visit with its test, so an engagement request still running is aborted and doesn't
 * reach into the next one.
 */
function visitOf(known: Partial<VrPlayerArguments>) {
  const visit = new VrVisit({ id: '7', title: '海湾', url: '', cover: '', summary: '', ...known })
  visit.begin()
  onTestFinished(() => visit.end())
  return visit
}

test('a like and a favourite reach the user’s lists, and don’t pass to the next user', async () => {
  await signInAtStudio('13900066001')
  const id = String(firstPanoramaId)
  const visit = visitOf({ id })
  await visit.loadDetail()
  const count = visit.interaction.likeCount!
  await Promise.all([visit.toggleLike(), visit.toggleFavorite()])
  expect(visit.interaction).toMatchObject({ isLiked: true, likeCount: count + 1, isFavorited: true })
  expect((await FavoriteRepository.fetch('vr', 1)).items).toMatchObject([
    { contentId: id, source: '全景VR', url: expect.stringMatching(/\.mp4$/) },
  ])
  expect((await MineLikeRepository.fetch('vr', 1, true)).items[0].id).toBe(id)
  // Unliking from the list must show in the visit as well: the count goes from count + 1 back to
  // count.
  await MineLikeRepository.setLiked(id, 'vr', false)
  expect(visit.interaction).toMatchObject({ isLiked: false, likeCount: count })

  await visit.toggleLike()
  await signInAtStudio('13900066002')
  // The first user's like stays in the total, but neither mark passes to the second user.
  expect(visit.interaction).toMatchObject({ isLiked: false, likeCount: count + 1, isFavorited: false })
})

test('what gets no answer stays as it was known, and a failed like leaves a newer favourite', async () => {
  await signInAtStudio('13900066003')
  // Holds back the answer to the like until the favourite has been removed, which fixes the order
  // of the two.
  const refusal = Promise.withResolvers<unknown>()
  await serveApi(({ url }) => {
    if (url.includes('approve_article')) return refusal.promise
    return { code: url.includes('del_favorite') ? 200 : 500 }
  })
  const visit = visitOf({ initialLikeCount: 12, initialFavorited: true })
  await visit.loadEngagement()
  expect(visit.interaction).toMatchObject({ likeCount: 12, isFavorited: true })

  const like = visit.toggleLike()
  await visit.toggleFavorite()
  // The like already shows here, although its answer is still held back.
  expect(visit.interaction).toMatchObject({ isLiked: true, isFavorited: false })
  refusal.resolve({ code: 500 })
  await like
  // Undoing the like restores 12 and must not bring back the favourite removed in the meantime.
  expect(visit.interaction).toMatchObject({ isLiked: false, likeCount: 12, isFavorited: false })
})

test('like counts', () => {
  const counts = [undefined, -5, 9999, 10_000, 12_345, 999_999, 1_234_567]
  expect(counts.map(formatVrLikeCount)).toEqual(['—', '0', '9999', '1万', '1.2万', '100万', '123万'])
})
