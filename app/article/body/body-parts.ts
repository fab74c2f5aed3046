import { text } from '../../core/language.ts'
import { pictureSourceOf } from '../../ui/outside-html/addresses.ts'
import { clipOf, type ArticleHtmlVideoClip } from './video-clip.ts'

/** Markup is still as it came from outside: it is cleaned when it is shown. */
export type ArticleHtmlPart = { markup: string } | { clip: ArticleHtmlVideoClip }

/** On a picture that can be previewed: its place among the body's pictures. */
export const picturePlace = 'data-qv-img-i'

const players = ':is(div.qplayer_item, video):not(div.qplayer_item *, video *)'

/** Cuts a body at its videos, which get players of ours, and lists the pictures for the preview. */
export function articleHtmlBuildParts(html: string): { parts: ArticleHtmlPart[]; pictures: string[] } {
  // Only in a template nothing loads or runs.
  const template = document.createElement('template')
  template.innerHTML = html
  const body = template.content
  for (const script of body.querySelectorAll('script, noscript')) script.remove()

  const videos = new Map<Element, ArticleHtmlVideoClip>()
  for (const player of body.querySelectorAll<HTMLElement>(players)) {
    const clip = clipOf(player)
    player.replaceChildren()
    if (clip) videos.set(player, clip)
    else player.remove()
  }

  const pictures = stampPictures(body)
  if (videos.size) return { parts: cutAt(videos, body), pictures }
  const markup = template.innerHTML
  return { parts: markup.trim() ? [{ markup }] : [], pictures }
}

function stampPictures(body: DocumentFragment) {
  const pictures: string[] = []
  for (const picture of body.querySelectorAll('img')) {
    const source = isLinked(picture) ? undefined : pictureSourceOf(picture)
    if (source) makeButton(picture, pictures.push(source) - 1)
    else picture.removeAttribute(picturePlace)
  }
  return pictures
}

function makeButton(picture: HTMLImageElement, place: number) {
  picture.setAttribute(picturePlace, String(place))
  picture.setAttribute('role', 'button')
  picture.tabIndex = 0
  if (!picture.alt.trim()) picture.ariaLabel = text(`第 ${place + 1} 张图片`, `Picture ${place + 1}`)
}

function isLinked(picture: Element) {
  const target = picture.closest('a')?.getAttribute('href')?.trim() ?? ''
  return !/^($|#|javascript:|data:)/i.test(target)
}

/** Each piece has the styles of the whole body, and what encloses a video encloses both of its sides: they keep their look. */
function cutAt(videos: Map<Element, ArticleHtmlVideoClip>, body: DocumentFragment) {
  const parts: ArticleHtmlPart[] = []
  const range = body.ownerDocument.createRange()
  const sheets = [...body.querySelectorAll('style')]
  for (const sheet of sheets) sheet.remove()
  const styles = sheets.map((sheet) => sheet.outerHTML).join('')
  const takeRange = () => {
    const piece = document.createElement('template')
    piece.content.append(range.cloneContents())
    // A table around the video would leave its frame.
    for (const table of piece.content.querySelectorAll('table')) if (!showsSomething(table)) table.remove()
    if (showsSomething(piece.content)) parts.push({ markup: styles + piece.innerHTML })
  }

  range.setStart(body, 0)
  for (const [player, clip] of videos) {
    range.setEndBefore(player)
    takeRange()
    parts.push({ clip })
    range.setStartAfter(player)
  }
  range.setEnd(body, body.childNodes.length)
  takeRange()
  return parts
}

const showsSomething = (piece: ParentNode & Node) =>
  Boolean(piece.textContent?.trim() || piece.querySelector('img, svg, iframe, audio'))
