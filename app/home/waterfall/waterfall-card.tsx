import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { QvDate } from '../../core/formats/date.ts'
import { QvThumb } from '../../ui/thumb.tsx'
import { HomeVideoCoverRatios } from './cover-ratios.ts'
import { homeVideoSourceLabel } from './source-label.ts'
import { TimeLabel } from '../../ui/time-label.tsx'
import { parsePublishTime } from '../../core/formats/date-parsing.ts'
import css from './waterfall.module.css'

/** What a card shows. */
export interface WaterfallItem {
  id: string
  title: string
  cover: string
  /** What the server says of the cover's shape; it holds until the cover has shown. */
  coverRatio?: number
  source: string
  /** As the server wrote it. */
  timeText: string
}

interface Props<Item> {
  item: Item
  onOpen: (item: Item) => void
  /** Lies on the cover. */
  badge?: (item: Item) => ReactNode
}

export const WaterfallCard = observer(function WaterfallCard<Item extends WaterfallItem>(props: Props<Item>) {
  const { item, onOpen, badge } = props
  const source = homeVideoSourceLabel(item.source)
  const isDated = parsePublishTime(item.timeText)
  const ratio = HomeVideoCoverRatios.resolve(item)
  const learnShape = (real: number) => {
    if (!HomeVideoCoverRatios.ratioFor(item.id)) HomeVideoCoverRatios.remember(item.id, real, ratio)
  }
  return (
    <button className={css.card} onClick={() => onOpen(item)}>
      <span className={css.cover} style={{ aspectRatio: ratio }} data-cover={item.id}>
        <QvThumb
          className={css.picture}
          source={item.cover}
          width="100cqw"
          height={`calc(100cqw / ${ratio})`}
          onShape={learnShape}
        />
        {badge?.(item)}
      </span>
      {item.title.trim() && <span className={css.title}>{item.title}</span>}
      {(source || isDated) && (
        <span className={css.meta}>
          {source && <span>{source}</span>}
          {isDated && (
            <span>
              <TimeLabel>{() => QvDate.articleListTime(item.timeText)}</TimeLabel>
            </span>
          )}
        </span>
      )}
    </button>
  )
})

/** The covers of the cards that lie in a view, each with the id of its item. */
export const coversIn = (view: Element) =>
  Array.from(view.querySelectorAll<HTMLElement>('[data-cover]'), (box) => ({ id: box.dataset.cover!, box }))

const cardWidth = (375 - 2 * 16 - 12) / 2
/** The heights of a card's texts; measuring a title takes a while. */
const textHeights = new WeakMap<WaterfallItem, number>()
let ruler: OffscreenCanvasRenderingContext2D | undefined

/** In design lengths, with the gap below it: what the styles make of a card, without building it. */
export function cardHeight(item: WaterfallItem) {
  if (!textHeights.has(item)) textHeights.set(item, titleHeight(item.title.trim()) + metaHeight(item))
  return cardWidth / HomeVideoCoverRatios.resolve(item) + textHeights.get(item)! + 10 + 12
}

const titleHeight = (title: string) => (title ? 8 + 21 * (wraps(title) ? 2 : 1) : 0)

function wraps(title: string) {
  const room = cardWidth - 16
  // Most titles are too long by their square characters alone.
  if (15 * (title.match(/[\u4e00-\u9fff]/g)?.length ?? 0) > room) return true
  ruler ??= Object.assign(new OffscreenCanvas(1, 1).getContext('2d')!, { font: '500 15px system-ui' })
  return ruler.measureText(title).width > room
}

function metaHeight({ source, timeText }: WaterfallItem) {
  const lines = [homeVideoSourceLabel(source), parsePublishTime(timeText)].filter(Boolean).length
  return lines && 8 + 18 * lines + 2 * (lines - 1)
}
