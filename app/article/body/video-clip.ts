import { fullAddress } from '../../ui/outside-html/addresses.ts'

export interface ArticleHtmlVideoClip {
  playUrl: string
  coverUrl?: string
  /** Width divided by height, where the editor has told it. */
  aspect?: number
}

const coverNames = ['poster', 'cover', 'coverUrl', 'data-poster', 'data-cover']

/** What a `video` or an editor's player box plays; nothing where our player couldn't. */
export function clipOf(player: HTMLElement): ArticleHtmlVideoClip | undefined {
  const inner = player.querySelector('video')
  const boxes = inner ? [player, inner] : [player]
  const playUrl = [player, ...player.querySelectorAll('source'), inner]
    .map((element) => fullAddress(element?.getAttribute('src')))
    .find((address) => address && /\.(mp4|m3u8)$/i.test(URL.parse(address)?.pathname ?? address))
  if (!playUrl) return undefined
  const covers = boxes.flatMap((box) => coverNames.map((name) => fullAddress(box.getAttribute(name))))
  return { playUrl, coverUrl: covers.find(Boolean), aspect: boxes.flatMap(aspectsOf).find(Boolean) }
}

function aspectsOf(box: HTMLElement) {
  const named = (prefix: string) => [box.getAttribute(`${prefix}width`), box.getAttribute(`${prefix}height`)]
  const styled = ['width', 'height'].map(
    (side) => new RegExp(`(?:^|;)\\s*${side}\\s*:([^;]*)`, 'i').exec(box.getAttribute('style') ?? '')?.[1],
  )
  return [named('data-origin-'), named('data-'), named(''), styled].map((sides) => {
    const [width, height] = sides.map(pixels)
    return width && height ? width / height : undefined
  })
}

/** Shares and other units say nothing of a film's shape. */
const pixels = (length?: string | null) => Number(/^(\d+(?:\.\d+)?)(?:px)?$/i.exec(length?.trim() ?? '')?.[1])
