import type { HomeChannel } from '../channels/channel-map.ts'

/** A tile of a child column, in pixels. */
export interface EntryLook {
  icon: number
  gap: number
  fontSize: number
  weight: number
  lineHeight: number
  lines: number
  /** Above and below the tile. */
  air: number
  /** Left and right of the strip. */
  inset: number
}

/** All in which the pages of the column channels differ. */
interface ColumnLook {
  entry: EntryLook
  /** What lies behind the head decides how the big logo stands in it. */
  head: 'plain' | 'sky' | 'stage'
  /** Above the carousel of a plain head. */
  headInset: number
  /** A carousel that failed offers to load again. */
  retry: boolean
  lastDivider: boolean
}

const entry = { icon: 56, gap: 8, fontSize: 14, weight: 500, lineHeight: 20, lines: 1, air: 0, inset: 16 }

const look = (own: Partial<EntryLook>, rest?: Partial<ColumnLook>): ColumnLook => ({
  entry: { ...entry, ...own },
  head: 'plain',
  headInset: 16,
  retry: true,
  lastDivider: true,
  ...rest,
})

const scenic = { head: 'sky', retry: false, lastDivider: false } as const

/** By the layout of their channels. */
export const columnLooks = {
  port: look({ gap: 6, fontSize: 13, lines: 2 }),
  politics: look({ icon: 44, weight: 400, air: 4 }),
  education: look({ gap: 6 }, { headInset: 12 }),
  livelihood: look({ icon: 48 }),
  sports: look({ icon: 50, weight: 400, air: 4 }, { head: 'sky' }),
  tourism: look({ gap: 6, fontSize: 13, weight: 400, lineHeight: 18, lines: 2, inset: 0 }, scenic),
  ocean: look({ icon: 44, gap: 6, weight: 400, lines: 2 }, scenic),
  theatre: look({ air: 4 }, { head: 'stage', retry: false }),
}

/** A channel is known by its layout or by its id; one without a look of its own has the port's. */
export function columnLookOf({ catid, config }: HomeChannel): ColumnLook {
  const names = [config?.layout, /^channel_([a-z]+)/.exec(catid)?.[1]]
  const known = names.find((name) => name && Object.hasOwn(columnLooks, name)) ?? 'port'
  return columnLooks[known as keyof typeof columnLooks]
}
