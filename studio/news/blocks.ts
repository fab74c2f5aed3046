import { articleRow, picture } from './article-record.ts'
import { latest, spread, subjects, type Article } from './newsroom.ts'

/** A row of a block: its own id, and the article that it points to. */
const pointer = (article: Article, cover?: string): Record<string, unknown> => ({
  ...articleRow(article),
  miId: 7_000_000 + (article.id % 1_000_000),
  fkId: article.id,
  linkType: '',
  ...(cover && { mmNewCover: cover }),
})

const pictured = latest.filter((article) => article.kind !== 'text')
/** Every nth pictured article from a start, so that the blocks don't repeat each other. */
const pick = (start: number, step: number, count: number) =>
  pictured.filter((_, place) => place >= start && (place - start) % step === 0).slice(0, count)

const banner = (article: Article) => pointer(article, picture(article.scene, article.id, 750, 375))

const blocks: Record<string, () => Record<string, unknown>[]> = {
  app_index_toutiao: () =>
    latest
      .filter((a) => spread(a.id, 4) === 0)
      .slice(0, 3)
      .map((a) => pointer(a)),
  app_banner_index: () => pick(1, 3, 5).map(banner),
  app_index_kuaixun: () => latest.slice(0, 6).map((a) => pointer(a)),
  app_index_jingxuan: () => pick(2, 3, 28).map((a) => pointer(a, picture(a.scene, a.id, 540, 960))),
  app_index_shanka: () => pick(3, 7, 6).map((a) => pointer(a, picture(a.scene, a.id, 720, 480))),
}

/** The rows of a block, or nothing when the newsroom has no such block. */
export function blockRows(code: string) {
  if (blocks[code]) return blocks[code]()
  const channel = [...subjects.values()].find(
    (subject) => subject.code && code === `app_banner_${subject.code}`,
  )
  return channel?.articles
    .filter((a) => a.kind !== 'text')
    .slice(0, 4)
    .map(banner)
}
