import { createAtom } from 'mobx'
import { AuthSession } from '../../core/server/auth-session.ts'
import { QvToken } from '../../core/server/token.ts'
import { QvStorage } from '../../core/storage.ts'
import { FavoriteRepository } from '../../personal/favorites/favorite-repository.ts'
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

/** The stations that the signed-in user has saved on this phone; observable. */
export const FavoriteStations = {
  has: (id: string) => ownIds().has(id),

  /** Changes only once the server has agreed. */
  async toggle(station: RadioChannel) {
    const token = QvToken.getToken()
    const saved = await FavoriteRepository.toggle({
      ...keptStation(station),
      favorited: this.has(station.id),
    })
    if (token === QvToken.getToken()) await this.align(station.id, saved)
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
