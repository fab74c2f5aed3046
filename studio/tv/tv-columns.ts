import { readFileSync } from 'node:fs'
import { film } from '../films/addresses.ts'
import { picture } from '../news/article-record.ts'
import { addSubject, articles, latest, type Article, type Subject } from '../news/newsroom.ts'
import { themeOf } from '../news/story-file.ts'

/** `columns.txt` names a channel, and under it each column with its scenes and its introduction. */
export const tvColumns = new Map(
  readFileSync(new URL('./columns.txt', import.meta.url), 'utf8')
    .trim()
    .split('\n\n')
    .map((entry) => {
      const [channel, ...lines] = entry.split('\n')
      const columns = lines.map((line) => {
        const [name, scenes, intro] = line.split(' | ')
        return { name, scenes: scenes.split(' '), intro }
      })
      return [channel, columns]
    }),
)

/** Later columns come without a cover: the app has its own for those of the main channel. */
const covered = 4

export function addColumns(channel: string, parent: number) {
  for (const [place, { name, scenes, intro }] of (tvColumns.get(channel) ?? []).entries()) {
    const cover = place < covered ? picture(scenes[0], encodeURIComponent(name), 480, 270) : undefined
    const column = addSubject({ id: parent * 100 + place + 1, parent, name, intro, cover, articles: [] })
    column.articles = episodesOf(column, scenes)
    for (const episode of column.articles) articles.set(episode.id, episode)
  }
}

/** The newsroom's stories of these scenes in turn, as films; every seventh has lost its own. */
function episodesOf(subject: Subject, scenes: string[]) {
  const piles = scenes.map((scene) =>
    latest.filter((story) => story.kind !== 'text' && themeOf(story) === scene),
  )
  const turns = Array.from({ length: 50 }, (_, i) => piles.flatMap((pile) => pile[i] ?? []))
  const stories = turns.flat().slice(0, 50)
  return stories.map((story, place): Article => ({
    ...story,
    id: subject.id * 100 + place,
    subject,
    title: `第${stories.length - place}期 ${story.title}`,
    kind: place % 7 === 6 ? 'big' : 'video',
    film: film(story.scenes[0], 'tv', 'wide', 96),
  }))
}
