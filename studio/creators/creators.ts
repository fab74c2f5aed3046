/*
 * Builds the creators from `accounts.txt` and then fills `creatorArticles`, all once at load.
 * `publish` makes each article, first from `articles.txt` and then from newsroom stories on a
 * creator's scenes. The creators must be read first, since both loops look them up. Other modules
 * read the result through `creatorOf` and `articlesOf`.
 */
import { readFileSync } from 'node:fs'
import { creatorArticles } from '../articles/article-routes.ts'
import { hour, minute, stamp } from '../clock.ts'
import type { Row } from '../news/addressed.ts'
import { picture } from '../news/article-record.ts'
import { latest } from '../news/newsroom.ts'
import { spread } from '../news/spread.ts'
import { themeOf } from '../news/story-file.ts'

const read = (name: string) => readFileSync(new URL(name, import.meta.url), 'utf8').trim()

export const creators = read('./accounts.txt')
  .split('\n')
  .filter((line) => !line.startsWith('//'))
  .map((line, place) => {
    const [name = '', category = '', face = '', scenes = '', followers, marks = '', intro = ''] =
      line.split(' | ')
    // The uid follows from the line's place, comment lines not counted: the first is hao-101. A
    // line put in between therefore shifts the uids after it. "-" stands for no scenes, and the
    // marks may stand together, as in "vf".
    return {
      uid: `hao-${101 + place}`,
      name,
      category,
      avatar: picture(face, place, 192, 192),
      scenes: scenes.split(' ').filter((scene) => scene !== '-'),
      followers: Number(followers),
      verified: marks.includes('v'),
      followedBySample: marks.includes('f'),
      intro,
    }
  })

export type Creator = (typeof creators)[number]

export const creatorOf = (uid: unknown) => creators.find((creator) => creator.uid === uid)

interface Writing {
  scene: string
  title: string
  paragraphs: string[]
  published: number
  isOriginal: boolean
}

let lastId = 7_100_100

/**
 * Articles are keyed by the id as a string, though the record holds a number, so look them up with
 * a string. The picture goes after the first paragraph: three paragraphs give text, figure, text,
 * text.
 */
function publish({ uid, name }: Creator, { scene, title, paragraphs, published, isOriginal }: Writing) {
  const id = ++lastId
  const [lead, ...rest] = paragraphs.map((paragraph) => `<p>${paragraph}</p>`)
  creatorArticles.set(String(id), {
    id,
    uid,
    title,
    pubAuthor: name,
    pubDate: stamp(published),
    viewCnt: 300 + spread(id, 9000),
    originalStatus: isOriginal ? 1 : 0,
    cover169: picture(scene, id, 640, 360),
    content: [lead, `<figure><img src="${picture(scene, id, 690, 460)}" alt=""></figure>`, ...rest].join(
      '\n',
    ),
  })
}

// A blank line ends an article, and its first line names author, scene and title. The author must
// be a name from `accounts.txt`. The articles are 12, 107, 202 and so on minutes old.
for (const [place, entry] of read('./articles.txt').split('\n\n').entries()) {
  const [head = '', ...paragraphs] = entry.split('\n')
  const [author, scene = '', title = ''] = head.split(' | ')
  const published = Date.now() - (12 + place * 95) * minute
  const creator = creators.find(({ name }) => name === author)!
  publish(creator, { scene, title, paragraphs, published, isOriginal: true })
}

// Each also passes on what the newsroom wrote of its subject; the first has enough for a second page.
const untold = new Set(latest.filter(({ paragraphs }) => paragraphs.length))
// The first creator comes last, so that its share of up to twelve doesn't take stories from others
// with the same scene. Deleting each story once it is told keeps two creators from passing on the
// same one.
for (const creator of creators.toReversed()) {
  const stories = [...untold].filter((story) => creator.scenes.includes(themeOf(story)))
  for (const story of stories.slice(0, creator === creators[0] ? 12 : 2)) {
    untold.delete(story)
    publish(creator, {
      scene: story.scenes[0]!,
      title: story.title,
      paragraphs: story.paragraphs,
      published: +story.published - (5 + spread(story.id, 40)) * hour,
      isOriginal: false,
    })
  }
}

/** Newest first; without an id, those of all creators. */
export const articlesOf = (uid?: string | null): Row[] =>
  [...creatorArticles.values()]
    .filter((article) => !uid || article.uid === uid)
    .sort((a, b) => String(b.pubDate).localeCompare(String(a.pubDate)))
