import { fieldNumber, fieldText, isFields, parseJson } from '../../core/server/fields.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'

const types = ['kuaixun', 'ad', 'person', 'jingxuan', 'topic', 'hao', 'shanka'] as const

/** News ticker, ad, leaders, editor's picks, topics, creators, flash cards. */
export type HomeIndexMixinType = (typeof types)[number]

/** A module between the articles of the hot page. */
export interface HomeIndexMixinEntry {
  type: HomeIndexMixinType
  /** Its title; for an ad its group. */
  name: string
  /** So many articles stand above it. */
  order: number
  show: boolean
  data?: Record<string, unknown>
  /** Its place in the configuration, which tells modules of one type apart. */
  sourceIndex: number
}

const standard: HomeIndexMixinEntry[] = (
  [
    [5, 'ad', 'ad'],
    [10, 'jingxuan', '编辑精选'],
    [15, 'shanka', '闪卡'],
    [20, 'topic', '专题'],
    [25, 'hao', 'Selvora号推荐'],
  ] as const
).map(([order, type, name]) => ({ type, name, order, show: true, sourceIndex: 0 }))

const keys = ['index_mixin_data', 'indexMixinData', 'INDEX_MIXIN_DATA']

/** The modules as the server configured them, hidden ones included; none when it didn't. */
function homeIndexMixinEntries(): HomeIndexMixinEntry[] {
  const raw = keys.map((key) => AppRuntimeConfig.raw(key)).find((value) => value !== undefined)
  return (asMapList(raw) ?? [])
    .flatMap((map, sourceIndex) => entryOf(map, sourceIndex) ?? [])
    .sort((one, other) => one.order - other.order || one.sourceIndex - other.sourceIndex)
}

/** Which modules the page shows; those that the server placed don't stand in the page's head as well. */
export interface HotMixin {
  configured: boolean
  hasTicker: boolean
  entries: HomeIndexMixinEntry[]
}

export function homeHotMixin(): HotMixin {
  const configured = homeIndexMixinEntries()
  if (!configured.length) return { configured: false, hasTicker: false, entries: standard }
  return {
    configured: true,
    hasTicker: configured.some(({ type }) => type === 'kuaixun'),
    entries: configured.filter(({ show }) => show),
  }
}

/** The list may come as JSON text, and inside of maps. */
function asMapList(value: unknown): Record<string, unknown>[] | undefined {
  if (Array.isArray(value)) return value.filter(isFields)
  if (isFields(value)) {
    const inner = ['list', 'data', 'items', 'value', 'result'].map((key) => asMapList(value[key]))
    return inner.find((list) => list)
  }
  return typeof value === 'string' ? asMapList(parseJson(value)) : undefined
}

function entryOf(map: Record<string, unknown>, sourceIndex: number): HomeIndexMixinEntry | undefined {
  const type = types.find((known) => known === fieldText(map.type).toLowerCase())
  if (!type) return undefined
  const data = typeof map.data === 'string' ? parseJson(map.data) : map.data
  return {
    type,
    name: fieldText(map.name),
    order: Math.max(0, fieldNumber(map.order) ?? sourceIndex),
    show: !['false', '0', 'no'].includes(fieldText(map.show).toLowerCase()),
    data: isFields(data) ? data : undefined,
    sourceIndex,
  }
}
