import { readFileSync } from 'node:fs'
import { configuration } from '../configuration.ts'
import { broken, livePanorama, panorama } from '../films/addresses.ts'
import { picture } from '../news/article-record.ts'
import { blocks, pointer } from '../news/blocks.ts'
import { addSubject, articles, type Article, type Subject } from '../news/newsroom.ts'
import type { Hour } from '../news/pictures/light.ts'
import { tally } from '../news/spread.ts'
import { likes } from '../personal/likes.ts'

const parent = 660
export const firstPanoramaId = 6_601_001

/**
 * `panoramas.txt` has a paragraph for each category: its name and icon, then a line for each entry with the cover's
 * scene, the film's hour and a mark, the title and the summary. "live" never ends, "broken" doesn't play, "still"
 * has no film and "link" opens a web page.
 */
const categories = readFileSync(new URL('./panoramas.txt', import.meta.url), 'utf8')
  .trim()
  .split('\n\n')
  .map((paragraph, place) => {
    const [head, ...lines] = paragraph.split('\n')
    const [name, icon] = head.split(' ')
    const subject: Subject = { id: parent * 10 + place + 1, parent, name, icon, articles: [] }
    subject.articles = lines.map((line, row) => readEntry(line, subject.id * 1000 + row + 1, subject))
    return subject
  })

function readEntry(line: string, id: number, subject: Subject): Article {
  const [look, title, summary] = line.split(' | ')
  const [scene, hour, mark] = look.split(' ') as [string, Hour, string]
  const films: Record<string, string[]> = {
    live: [livePanorama(hour)],
    broken: [broken.film],
    still: [],
    link: [],
  }
  return {
    id,
    subject,
    kind: 'cover',
    scenes: [`${scene}@${hour}`],
    title,
    paragraphs: [summary],
    source: 'Selvora VR',
    author: '全景工作室',
    published: new Date(Date.now() - (3 + (id % 1000) * 20) * 3_600_000),
    views: tally(`views ${id}`, 2400, 130_000),
    english: false,
    fields: () => ({
      miType: 7,
      miSummary: summary,
      miCover169: picture(`${scene}@${hour}`, id, 800, 450),
      miApproveCnt: likes.count(id),
      videos: films[mark] ?? [panorama(hour)],
      ...(mark === 'link' && { externalLink: '/pages/festival' }),
    }),
  }
}

/** Panoramas are articles: the newsroom's own routes answer for their blocks, categories and details. */
export function addPanoramas() {
  configuration.vr_cat_pid = String(parent)
  const entries = categories.flatMap((category) => addSubject(category).articles)
  for (const entry of entries) articles.set(entry.id, entry)
  const heroes = categories.slice(0, 4).map(({ articles }) => articles[0])
  // The categories take turns, those with a hero first.
  const turnOf = ({ id }: Article) => Math.max(id % 1000, 2)
  const featured = entries.filter((entry) => !heroes.includes(entry)).sort((a, b) => turnOf(a) - turnOf(b))
  blocks.app_st_vr_top = () => heroes.map((entry) => pointer(entry))
  blocks.app_st_vr_jxqj = () => featured.map((entry) => pointer(entry))
}
