import { readFileSync } from 'node:fs'

/** How a row shows its pictures; a plain cover when the file names none. */
export type StoryKind = 'cover' | 'text' | 'big' | 'gallery' | 'video' | 'short' | 'audio'

export interface Story {
  /** Names of the drawn pictures; a gallery has three. */
  scenes: string[]
  kind: StoryKind
  title: string
  /** A few words for a card that shows nothing but its picture. */
  words?: string
  /** The first paragraph is the summary. */
  paragraphs: string[]
}

/** What its picture is about: "beach" for the view "beach.glow@night". */
export const themeOf = ({ scenes }: Pick<Story, 'scenes'>) => scenes[0]!.split(/[.@]/)[0]!

interface StoryColumn {
  name: string
  icon: string
  /** What it opens in place of its own list: a kind and an id, such as "topic 3001". */
  link?: string
  stories: Story[]
}

export interface StoryFile {
  sources: string[]
  authors: string[]
  columns: StoryColumn[]
}

/**
 * Reads one theme of the newsroom:
 *
 *     sources: who publishes, separated by commas
 *     authors: who writes
 *     ## column name | its icon | what it opens, unless its own list
 *     scene/kind | headline | words    a gallery: scene+scene+scene/gallery; words for its card, if it has one
 *     the summary
 *     further paragraphs, up to a blank line
 */
export function readStories(name: string): StoryFile {
  const file: StoryFile = { sources: [], authors: [], columns: [] }
  let story: Story | undefined
  for (const line of readFileSync(new URL(`./stories/${name}.txt`, import.meta.url), 'utf8').split('\n')) {
    const [, key, value] = /^(sources|authors): (.*)/.exec(line) ?? []
    if (!line.trim()) story = undefined
    else if (key) file[key as 'sources' | 'authors'] = value!.split(/[,，]\s*/)
    else if (line.startsWith('## ')) {
      const [name = '', icon = 'wave', link] = line.slice(3).split(' | ')
      file.columns.push({ name, icon, link, stories: [] })
    } else if (story) story.paragraphs.push(line)
    else {
      const [look = '', title = '', words] = line.split(' | ')
      const [names = '', kind = 'cover'] = look.split('/')
      story = { scenes: names.split('+'), kind: kind as StoryKind, title, words, paragraphs: [] }
      file.columns.at(-1)!.stories.push(story)
    }
  }
  return file
}
