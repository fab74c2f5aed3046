import { json, Kept, plain } from '../../core/kept.ts'
import { fieldsFrom, isFields } from '../../core/server/fields.ts'
import { wbId } from '../../core/server/http.ts'
import type { HomeChannel } from './channel-map.ts'

/** The tabs in their order, and the channels that the user hid. */
export interface HomeChannelSnapshot {
  active: HomeChannel[]
  removed: HomeChannel[]
}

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

const saved = new Kept(
  'home_channels_1',
  'phone',
  json(decode(7), (snapshot) => snapshot && encode(snapshot)),
)
const legacy = new Kept('home_channels', 'phone', json(decode(6)))
const legacyTenant = new Kept(
  'home_channels_legacy_wb',
  'phone',
  plain((stored) => (Number.isInteger(stored) ? stored : undefined)),
)

/** The arrangement of the channels that the user saved. */
export const SavedChannels = {
  /** Nothing when there is nothing that can be read. */
  get value() {
    return saved.value ?? (legacyIsOurs() ? legacy.value : undefined)
  },

  /** Whether the storage took it. */
  save(snapshot: HomeChannelSnapshot) {
    legacyTenant.change((tenant) => tenant ?? wbId)
    return saved.save(() => snapshot)
  },

  remove() {
    if (legacyIsOurs()) for (const old of [legacy, legacyTenant]) old.change(() => undefined)
    saved.change(() => undefined)
  },
}

const legacyIsOurs = () => (legacyTenant.value ?? wbId) === wbId

function decode(schema: 6 | 7) {
  return (stored: unknown): HomeChannelSnapshot | undefined => {
    const record = fieldsFrom(stored)
    const isOurs = record.schema === schema && (schema === 6 || record.wbId === wbId)
    if (record.customized !== true || !isOurs) return undefined
    const channels = (list: unknown) =>
      Array.isArray(list) ? (list.filter(isFields) as unknown as HomeChannel[]) : []
    const snapshot = { active: channels(record.active), removed: channels(record.removed) }
    return schema === 6 && !snapshot.active.length ? undefined : snapshot
  }
}

const encode = ({ active, removed }: HomeChannelSnapshot) => ({
  schema: 7,
  wbId,
  customized: true,
  activeIds: idsOf(active),
  removedIds: idsOf(removed),
  active,
  removed,
})
