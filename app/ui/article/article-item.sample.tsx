/*
 * Shows article rows in two sets: one goes through kinds of article, the other through input that
 * strains the layout or the reading of fields. `Rows` lays each partial item over the shared
 * `article`, so an entry names only what sets it apart.
 */
import { QvArticleItem } from './article-item.tsx'

const picture = (scene: string, size = '480x360') => `/api/pictures/${scene}/7/${size}.svg`

const article = {
  miId: 1,
  miType: 1,
  miLtitle: '海口湾畔老码头变身市民公园，傍晚的灯塔又亮了起来',
  miOrigin: '海岸日报',
  pubDate: '2026-12-20 09:30:00',
  miViewCnt: '1200',
  baseViewCnt: 8800.7,
  miCover: picture('harbour'),
}
/**
 * 27 characters four times make 108, below the 300 at which the row slices its texts, so here the
 * styles have to do the cutting.
 */
const long = '一个很长很长、长到三行也放不下、却还在继续往下说的标题'.repeat(4)
const gallery = [picture('oldtown'), picture('beach'), picture('harbour')]

const Rows = ({ items }: { items: Record<string, unknown>[] }) => (
  <div style={{ background: '#fff' }}>
    {items.map((item, i) => (
      <QvArticleItem key={i} item={{ ...article, ...item }} showDivider={i < items.length - 1} />
    ))}
  </div>
)

/**
 * The text article needs `miCover: null` to replace the shared cover, since `articleRow` turns a
 * text with a thumb into a cover row.
 */
export const Types = () => (
  <Rows
    items={[
      { isTop: 1 },
      { miType: 14, originalSts: 1 },
      { miType: 4, miCover: null },
      { miType: 11, miCover: picture('skyline', '720x370') },
      { miType: 3, miCover: picture('beach', '720x370') },
      { miType: 12, pictures: gallery, originalSts: '1', isTop: true },
      { miType: 13, miCover: picture('harbour', '720x405') },
    ]}
  />
)

export const Extremes = () => (
  <Rows
    items={[
      { miLtitle: long, miOrigin: long, isTop: true, originalSts: '1' },
      { miLtitle: 'Night ferries return to the strait as the new lighthouse is lit for the first time' },
      { miCover: 'null', miOrigin: 'null', miLtitle: '没有图片，也没有来源' },
      { miType: 12, pictures: gallery.slice(1).join(), miLtitle: '两张图片' },
      {
        miLtitle: { zh: 1 },
        miOrigin: [],
        pubDate: 1766200000000,
        miViewCnt: 'many',
        miCover: '/api/nowhere.png',
      },
    ]}
  />
)
