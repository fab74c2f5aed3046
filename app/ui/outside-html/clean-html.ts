import DOMPurify from 'dompurify'
import { reachable } from '../../phone/network.ts'
import { pictureAddress } from '../../phone/pictures.ts'
import { isWebKit } from '../../phone/web-kit.ts'
import { confineFrame } from '../../phone/web-view.ts'
import { fullAddress, pictureSourceOf, resolvedAddress } from './addresses.ts'

/** Nothing may ask the reader for something, or rise above the app. */
const controls = ['form', 'input', 'textarea', 'select', 'button', 'dialog']
const rising = ['popover', 'popovertarget', 'popovertargetaction', 'command', 'commandfor']

/**
 * HTML from outside as nodes that run no script, with addresses that the page can load.
 * Append them as they are: written out and parsed again, they would no longer be what was checked.
 */
export function cleanHtml(html: string): DocumentFragment {
  const nodes =
    DOMPurify.sanitize(html, {
      RETURN_DOM_FRAGMENT: true,
      // Keeps a style block that stands first.
      FORCE_BODY: true,
      ADD_TAGS: ['iframe'],
      FORBID_TAGS: controls,
      FORBID_ATTR: [...rising, 'srcdoc', 'srcset', 'autoplay'],
    }) ?? new DocumentFragment()
  for (const picture of nodes.querySelectorAll('img')) preparePicture(picture)
  for (const frame of nodes.querySelectorAll('iframe')) prepareFrame(frame)
  for (const media of nodes.querySelectorAll('audio, video, source')) prepareMedia(media)
  for (const table of nodes.querySelectorAll('table:not(table *)')) letScroll(table)
  return nodes
}

function preparePicture(picture: HTMLImageElement) {
  const source = pictureSourceOf(picture)
  if (!source && !/^data:/i.test(picture.getAttribute('src') ?? '')) return picture.remove()
  picture.loading = 'lazy'
  picture.decoding = 'async'
  picture.referrerPolicy = 'no-referrer'
  picture.draggable = false
  keepShape(picture.style)
  if (source) picture.src = pictureAddress(source)
  picture.toggleAttribute('data-waiting', Boolean(source))
}

/** A picture that is narrowed to the screen would keep the height that its editor gave it. */
function keepShape(style: CSSStyleDeclaration) {
  if (!style.width.endsWith('px') || !style.height.endsWith('px')) return
  style.aspectRatio = `${parseFloat(style.width)} / ${parseFloat(style.height)}`
  style.height = 'auto'
}

/** Squeezed to the screen, a wide table would break its numbers apart. */
function letScroll(table: Element) {
  const box = table.ownerDocument.createElement('div')
  box.style.overflow = 'auto hidden'
  table.replaceWith(box)
  box.append(table)
}

function prepareFrame(frame: HTMLIFrameElement) {
  const url = URL.parse(fullAddress(frame.getAttribute('src')) ?? '')
  if (!url || url.origin === location.origin) return frame.remove()
  // A frame that loads late is left out of WebKit's history, and a back to its steps would start the app anew.
  if (!isWebKit) frame.loading = 'lazy'
  confineFrame(frame, url.href)
}

function prepareMedia(media: Element) {
  const source = resolvedAddress(media.getAttribute('src'))
  if (source) media.setAttribute('src', reachable(source))
  else media.removeAttribute('src')
  media.setAttribute('preload', 'none')
}
