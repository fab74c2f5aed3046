import { createAtom } from 'mobx'
import { currentUid } from '../../account/local-session.ts'
import { AuthSession } from '../../core/server/auth-session.ts'
import { QvStorage } from '../../core/storage.ts'
import { FavoriteRepository } from '../../personal/favorites/favorite-repository.ts'
import type { RadioChannel } from './live-radio-repository.ts'

const key = 'live_radio_fav_channels'
/** The user may change long before the radio is first opened, so the list says whose it is. */
const ownerKey = 'live_radio_fav_owner'

const changes = createAtom('favourite stations')
AuthSession.addUidListener(() => changes.reportChanged())

function ownIds() {
  changes.reportObserved()
  const owner = QvStorage.get(ownerKey, 'text') ?? currentUid()
  return new Set(owner === currentUid() ? QvStorage.get(key, 'texts') : [])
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
    const owner = currentUid()
    const saved = await FavoriteRepository.toggle({
      ...keptStation(station),
      favorited: this.has(station.id),
    })
    if (owner !== currentUid()) return
    const ids = ownIds()
    if (saved) ids.add(station.id)
    else ids.delete(station.id)
    await QvStorage.set(key, [...ids])
    await QvStorage.set(ownerKey, owner)
    changes.reportChanged()
  },
}
