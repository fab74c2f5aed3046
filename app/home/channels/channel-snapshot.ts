import { fieldsFrom, isFields } from '../../core/server/fields.ts'
import { wbId } from '../../core/server/http.ts'
import { QvStorage } from '../../core/storage.ts'
import type { HomeChannel } from './channel-map.ts'

/** The tabs in their order, and the channels that the user hid. */
export interface HomeChannelSnapshot {
  active: HomeChannel[]
  removed: HomeChannel[]
}

const key = 'home_channels_1'
const legacyKey = 'home_channels'
const legacyTenantKey = 'home_channels_legacy_wb'

/** Such a channel can neither be hidden nor moved. */
export const isFixedChannel = ({ sn, catname }: HomeChannel) =>
  sn === 'index' || ['首页', '精选'].includes(catname)

const idsOf = (channels: HomeChannel[]) => [
  ...new Set(channels.map((channel) => channel.catid).filter(Boolean)),
]

/** The server's channels in the order that the user saved; new ones come last, vanished ones go. */
export function mergeHomeChannelCatalog(
  saved: HomeChannelSnapshot,
  server: HomeChannel[],
): HomeChannelSnapshot {
  const left = new Map(server.filter(({ catid }) => catid).map((channel) => [channel.catid, channel]))
  const take = (id: string) => {
    const channel = left.get(id)
    left.delete(id)
    return channel ?? []
  }
  const active = idsOf(saved.active).flatMap(take)
  const hidden = idsOf(saved.removed).flatMap(take)
  return {
    active: [...active, ...hidden.filter(isFixedChannel), ...left.values()],
    removed: hidden.filter((channel) => !isFixedChannel(channel)),
  }
}

/** What the user saved; nothing when there is nothing that can be read. */
export function readSnapshot(): HomeChannelSnapshot | undefined {
  const stored = decode(QvStorage.get(key, 'text'), 7)
  return stored ?? (legacyIsOurs() ? decode(QvStorage.get(legacyKey, 'text'), 6) : undefined)
}

const legacyIsOurs = () => (QvStorage.get(legacyTenantKey, 'integer') ?? wbId) === wbId

function decode(text: string | undefined, schema: 6 | 7): HomeChannelSnapshot | undefined {
  const record = fieldsFrom(text)
  const isLegacy = record.schema === 6 && schema === 6
  const isCurrent = record.schema === 7 && record.wbId === wbId
  if (record.customized !== true || !(isLegacy || isCurrent)) return undefined
  const channels = (list: unknown) =>
    Array.isArray(list) ? (list.filter(isFields) as unknown as HomeChannel[]) : []
  const snapshot = { active: channels(record.active), removed: channels(record.removed) }
  return isLegacy && !snapshot.active.length ? undefined : snapshot
}

export async function storeSnapshot({ active, removed }: HomeChannelSnapshot) {
  const ids = { activeIds: idsOf(active), removedIds: idsOf(removed) }
  await QvStorage.set(key, JSON.stringify({ schema: 7, wbId, customized: true, ...ids, active, removed }))
  if (QvStorage.get(legacyTenantKey, 'integer') === undefined) await QvStorage.set(legacyTenantKey, wbId)
}

export async function removeSnapshot() {
  const legacy = legacyIsOurs() ? [legacyKey, legacyTenantKey] : []
  for (const each of [key, ...legacy]) await QvStorage.remove(each)
}
