import type { CSSProperties } from 'react'
import { QvSize } from '../../core/screen/size.ts'
import { BlurredCover } from './blurred-cover.tsx'
import css from './backdrop.module.css'

/** What stands at the head of the hot page; the backdrop reaches down behind it. */
export interface HomeNewsHeadExtent {
  hasHeadlines: boolean
  headlineCount: number
  hasBanners: boolean
}

/** The lengths of the hot page's backdrop, which ends behind the middle of the banner. */
export class HomeNewsBackdropLayout {
  /** The parts behind the big logo and in the page. */
  readonly lead: number
  readonly below: number
  /** Style lengths from the top of the screen: where blue and picture begin to fade. */
  readonly solidStop: string
  readonly imageFadeStart: string

  constructor(head: HomeNewsHeadExtent, logoLead: number) {
    const { hasHeadlines, headlineCount, hasBanners } = head
    const headlines = hasHeadlines && headlineCount >= 0 ? headlineCount * 28 + 12 : 0
    const carouselTop = headlines + (hasBanners ? 16 : 0)
    const fromTop = (length: number) => `calc(var(--chrome) + ${logoLead + length}px)`
    this.lead = logoLead
    this.below = carouselTop + (hasBanners ? (QvSize.width - 32) / 4 : 0)
    this.solidStop = hasBanners ? fromTop(0) : '100%'
    this.imageFadeStart = hasBanners ? fromTop(carouselTop) : '100%'
  }
}

/** The whole sheet: the brand's blue under a blurred picture of the banner. */
export function HomeNewsBackdropSheet({ cover, layout }: { cover: string; layout: HomeNewsBackdropLayout }) {
  const style = { '--solid': layout.solidStop, '--fade': layout.imageFadeStart } as CSSProperties
  return (
    <div className={css.news} style={style}>
      <BlurredCover cover={cover} />
    </div>
  )
}
