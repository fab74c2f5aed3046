/*
 * Produces the HTML body of a story. A prepared file is returned as it is; otherwise the
 * paragraphs are wrapped, pictures or a player are set between them, and links to related stories
 * close the text. The markup varies on purpose from article to article, so whatever displays it
 * has to cope with each form.
 */
import { existsSync, readFileSync } from 'node:fs'
import { film } from '../films/addresses.ts'
import { hasVideo, pictureOf } from '../news/article-record.ts'
import type { Article } from '../news/newsroom.ts'
import { spread } from '../news/spread.ts'

const textFile = (name: string) => new URL(`./texts/${name}`, import.meta.url)

export const readText = (name: string) => readFileSync(textFile(name), 'utf8')

const illustrators = { zh: ['沈墨', '唐小青', '阿澈'], en: ['Ida Crane', 'Tom Fennel'] }

/** A long read is written out under its id; every other story is set as the newsroom's editor sets it. */
export function bodyOf(article: Article, origin: string) {
  const { id, kind, paragraphs } = article
  // Looked up on every call, so a text added while the studio runs is used at the next request.
  if (existsSync(textFile(`${id}.html`))) return readText(`${id}.html`)
  const blocks = paragraphs.map((paragraph) => `<p>${paragraph}</p>`)
  // Text and video stories get no figure, a gallery three, anything else one.
  const count = kind === 'text' || hasVideo(article) ? 0 : kind === 'gallery' ? 3 : 1
  // The places 1, 3 and 5 allow for the figures already inserted: p1 p2 p3 becomes p1 f0 p2 f1 p3
  // f2. When paragraphs run out, splice appends the rest at the end.
  for (let place = 0; place < count; place++) blocks.splice(1 + place * 2, 0, figure(article, place, origin))
  // Goes right after the first paragraph. It can't collide with a figure, since count is 0 for a
  // story with video.
  if (hasVideo(article)) blocks.splice(1, 0, player(article))
  return blocks.join('') + furtherReading(article)
}

/** Editors name their pictures in full, by their path, or only beside a stand-in. */
function figure(article: Article, place: number, origin: string) {
  const { id, title, english } = article
  const path = pictureOf(article, 690, 460, place)
  const sources = [`src="${origin}${path}"`, `src="${path}"`, `src="data:," data-src="${path.slice(1)}"`]
  // Quotes in the title are escaped, as one would otherwise end the alt attribute early.
  const picture = `<img ${sources[spread(`form ${id}`, 3)]} alt="${title.replaceAll('"', '&quot;')}">`
  const desk = english ? illustrators.en : illustrators.zh
  const name = desk[spread(`picture ${id}`, desk.length)]
  return `<figure>${picture}<figcaption>${english ? `Illustration: ${name}` : `${name} 绘`}</figcaption></figure>`
}

function player(article: Article) {
  // `as const` keeps the shape a literal type, which film needs, and not a mere string.
  const [shape, width, height] =
    article.kind === 'short' ? (['square', 690, 690] as const) : (['wide', 690, 388] as const)
  const source = film(article.scenes[0]!, article.id, shape)
  const poster = pictureOf(article, width, height)
  // Odd ids get a plain video element with its poster and size; even ids get a wrapper that holds
  // these in data attributes, with the address on a nested source.
  return article.id % 2
    ? `<p><video src="${source}" poster="${poster}" width="${width}" height="${height}" controls></video></p>`
    : `<div class="qplayer_item" data-cover="${poster}" data-width="${width}" data-height="${height}"><video><source src="${source}"></video></div>`
}

function furtherReading({ id, subject, english }: Article) {
  const others = subject.articles.filter((other) => other.id !== id).slice(0, 2)
  // Avoids a heading above an empty list when the subject has no other story.
  if (!others.length) return ''
  const links = others.map((other) => `<li><a href="/pages/article-${other.id}">${other.title}</a></li>`)
  return `<h3>${english ? 'Read on' : '延伸阅读'}</h3><ul>${links.join('')}</ul>`
}
