/*
 * Signs in different users and saves stations, comparing three places: what FavoriteStations
 * reports, what the server answers and what the phone has stored.
 */
import { expect, test } from 'vitest'
import { signInAtStudio } from '../../../tests/signed-in.ts'
import { clearLocalSession } from '../../account/local-session.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { QvStorage } from '../../core/storage.ts'
import { FavoriteRepository } from '../../personal/favorites/favorite-repository.ts'
import { FavoriteStations } from './favorite-stations.ts'

const station = (id: string) => ({
  id,
  name: '新闻广播',
  mediaUrl: '',
  subtitle: '',
  subtitleLines: [],
  still: '',
})

test('a saved station is kept by the server, and the next user neither sees nor inherits it', async () => {
  await signInAtStudio('13900880101')
  await FavoriteStations.toggle(station('101'))
  expect(FavoriteStations.has('101')).toBe(true)
  expect(await FavoriteRepository.askFavorite('101', '广播')).toBe(true)

  await signInAtStudio('13900880102')
  expect(FavoriteStations.has('101')).toBe(false)
  // Undefined rather than an empty list: the first user's entry is gone, and the second has saved
  // nothing yet.
  expect(QvStorage.get('live_radio_fav_channels', 'texts')).toBeUndefined()
  await FavoriteStations.toggle(station('102'))
  expect(QvStorage.get('live_radio_fav_channels', 'texts')).toEqual(['102'])
  await FavoriteStations.toggle(station('102'))
  expect(await FavoriteRepository.askFavorite('102', '广播')).toBe(false)
  // A station without a name can't be saved, which brings the failure toast; the stored list
  // changes only after a success, so it stays empty.
  await FavoriteStations.toggle({ ...station('103'), name: '' })
  expect(QvToast.current?.text).toBe('收藏失败，请重试')
  expect(QvStorage.get('live_radio_fav_channels', 'texts')).toEqual([])
})

test('a sign-out leaves no station behind, not even one that was being saved', async () => {
  await signInAtStudio('13900880103')
  await FavoriteStations.toggle(station('101'))
  // Not awaited, so the sign-out begins while the save is under way; the catch keeps a rejected
  // save from failing the test.
  const saving = FavoriteStations.toggle(station('102')).catch(() => {})
  await clearLocalSession('test')
  // The save has to end before the check, or an id written late would go unnoticed.
  await saving
  expect(QvStorage.get('live_radio_fav_channels', 'texts')).toBeUndefined()
})
