import { expect, test } from 'vitest'
import { signInAtStudio } from '../../../tests/signed-in.ts'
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
  await FavoriteStations.toggle(station('102'))
  expect(QvStorage.get('live_radio_fav_channels', 'texts')).toEqual(['102'])
  await FavoriteStations.toggle(station('102'))
  expect(await FavoriteRepository.askFavorite('102', '广播')).toBe(false)
  await expect(FavoriteStations.toggle({ ...station('103'), name: '' })).rejects.toThrow('标题')
  expect(QvStorage.get('live_radio_fav_channels', 'texts')).toEqual([])
})
