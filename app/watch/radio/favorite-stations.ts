import { createAtom } from 'mobx'
import { AuthSession } from '../../core/server/auth-session.ts'
import { toastUnlessExpired } from '../../core/server/failures.ts'
import { QvStorage } from '../../core/storage.ts'
import { favoriteKey, favorites } from '../../personal/favorites/favorites.ts'
import type { RadioChannel } from './live-radio-repository.ts'

/** The account removes it with its user, also where the radio was never opened. */
const key = 'live_radio_fav_channels'

const changes = createAtom('favourite stations')
AuthSession.addUidListener(() => changes.reportChanged())

function ownIds() {
  changes.reportObserved()
  return new Set(QvStorage.get(key, 'texts'))
}

/** How favourites and the history list a station. */
export const keptStation = ({ id, name, subtitle, still }: RadioChannel) =>
  ({
    kind: 'radio',
    id,
    title: name,
    source: subtitle,
    cover: still || 'assets/mine/history/cover_radio.jpg',
  }) as const

/** The stations that the signed-in user has saved; observable. The phone keeps them until the server is asked. */
export const FavoriteStations = {
  has: (id: string) => favorites.has(favoriteKey({ kind: 'radio', id }), ownIds().has(id)),

  async toggle(station: RadioChannel) {
    const saved = !this.has(station.id)
    const onFailure = () => toastUnlessExpired('收藏失败，请重试')
    if (await favorites.want(keptStation(station), saved, { source: 'radio-favorite', onFailure }))
      await this.align(station.id, saved)
  },

  /** Takes over what the server is known to have. */
  async align(id: string, saved: boolean) {
    const ids = ownIds()
    if (saved) ids.add(id)
    else ids.delete(id)
    await QvStorage.set(key, [...ids])
    changes.reportChanged()
  },
}
