import { minute } from '../clock.ts'
import { channels, englishChannels, englishRootId, rootId, type Channel } from './channels.ts'
import { spread, tally } from './spread.ts'
import { readStories, type Story } from './story-file.ts'

export interface Article extends Story {
  id: number
  subject: Subject
  source: string
  author: string
  published: Date
  views: number
  english: boolean
  /** Of a video that doesn't show the article's own picture. */
  film?: string
  /** What its row says in place of the usual. */
  listed?: Record<string, unknown>
  /** What another feature's article has in its record beside, or in place of, the usual. */
  fields?(): Record<string, unknown>
}

/** A channel, a column, a topic or a collection: whatever gathers articles. */
export interface Subject {
  id: number
  parent: number
  name: string
  short?: string
  code?: string
  intro?: string
  /** A few words for a card that shows nothing but its picture. */
  words?: string
  icon?: string
  link?: string
  /** Scene of its picture, or the picture's address. */
  cover?: string
  bigLogo?: boolean
  tabLogo?: string
  articles: Article[]
}

/** Every subject by its id. Other features add theirs with `addSubject`. */
export const subjects = new Map<number, Subject>()
export const articles = new Map<number, Article>()

export function addSubject(subject: Subject) {
  subjects.set(subject.id, subject)
  return subject
}

export const childrenOf = (id: number) => [...subjects.values()].filter((subject) => subject.parent === id)

export const newestFirst = (list: Article[]) =>
  list.toSorted((a, b) => +b.published - +a.published || b.id - a.id)

function addChannel(channel: Channel, parent: number) {
  const subject = addSubject({ ...channel, parent, articles: [] })
  if (!channel.stories) return
  const { sources, authors, columns } = readStories(channel.stories)
  columns.forEach((column, c) => {
    const child = addSubject({
      id: channel.id * 100 + c + 1,
      parent: channel.id,
      name: column.name,
      icon: column.icon,
      link: column.link,
      articles: [],
    })
    column.stories.forEach((story, s) => {
      const id = 2_000_000 + channel.id * 1000 + c * 100 + s + 1
      const article: Article = {
        ...story,
        id,
        subject: child,
        source: sources[spread(`source ${id}`, sources.length)]!,
        author: authors[spread(`author ${id}`, authors.length)]!,
        published: new Date(),
        views: tally(`views ${id}`, 300, 72_000),
        english: parent === englishRootId,
      }
      articles.set(id, article)
      child.articles.push(article)
    })
    subject.articles.push(...child.articles)
  })
}

for (const channel of channels) addChannel(channel, rootId)
for (const channel of englishChannels) addChannel(channel, englishRootId)

/** The number was chosen for a front page on which themes and formats take turns. */
const turn = ({ id }: Article) => spread(`age 1886 ${id}`, 10_000)

// The newest stories came minutes apart, the oldest hours, over three weeks.
let time = Math.floor(Date.now() / minute - 3) * minute
const inTurn = [...articles.values()].sort((a, b) => turn(a) - turn(b) || b.id - a.id)
for (const [place, article] of inTurn.entries()) {
  article.published = new Date(time)
  time -= (2 + spread(`gap ${article.id}`, 6 + place)) * minute
}
for (const subject of subjects.values()) subject.articles = newestFirst(subject.articles)

const inEdition = (english: boolean) =>
  newestFirst([...articles.values()].filter((a) => a.english === english))

/** All Chinese articles, newest first: the hot channel's list. */
export const latest = inEdition(false)
export const latestEnglish = inEdition(true)
subjects.get(101)!.articles = latest
subjects.get(901)!.articles = latestEnglish
subjects.get(104)!.articles = latest.filter(({ kind }) => kind === 'video' || kind === 'short')
