import { useLayoutEffect, useRef, type RefObject } from 'react'
import { Keyboard } from '../../phone/keyboard.ts'
import type { Layer } from './layer.ts'

const appName = 'Tidewell'

/** What is on top holds the focus, says what it is, and gives the focus back when it goes. */
export function useFocus(layer: Layer, box: RefObject<HTMLElement | null>, onTop: boolean) {
  const held = useRef<HTMLElement | null>(null)
  useLayoutEffect(() => {
    const room = box.current!
    if (!onTop) return
    if (!room.contains(document.activeElement)) {
      const target = held.current && isIn(room, held.current) ? held.current : room
      target.focus({ preventScroll: true })
      Keyboard.dropIdleCaret()
    }
    const introduce = () => (layer.isPage ? introducePage(room) : introduceDialog(room, layer.id))
    introduce()
    // The heading may come with what is still loading, and change.
    const watcher = new MutationObserver(introduce)
    watcher.observe(room, { childList: true, characterData: true, attributeFilter: ['inert'], subtree: true })
    return () => {
      watcher.disconnect()
      held.current = focused()
    }
  }, [onTop])
}

/** Also within a text from outside, which keeps its parts to itself. */
function focused() {
  const { activeElement } = document
  return (activeElement?.shadowRoot?.activeElement ?? activeElement) as HTMLElement | null
}

function isIn(room: HTMLElement, element: HTMLElement) {
  const root = element.getRootNode()
  return room.contains(root instanceof ShadowRoot ? root.host : element)
}

/** The browser's title follows the page's heading. A hidden tab's is none. */
function introducePage(room: HTMLElement) {
  const headings = [...room.getElementsByTagName('h1')]
  const heading = headings.find((each) => each.textContent && !each.closest('[inert]'))
  const title = heading?.textContent ?? appName
  if (document.title !== title) document.title = title
  // A main tab that gives way can't keep the focus.
  if (document.activeElement?.closest('main[inert]')) room.focus({ preventScroll: true })
  if (heading) handFocus(room, heading)
}

/** A dialog that isn't named is called by its heading, or else by all that it says. */
function introduceDialog(room: HTMLElement, number: number) {
  const dialog = room.querySelector<HTMLElement>('[role=dialog]')
  if (!dialog) return
  if (!dialog.matches('[aria-label], [aria-labelledby]')) {
    const heading = dialog.querySelector('h1, h2, h3, p') ?? dialog
    heading.id ||= `dialog-${number}`
    dialog.setAttribute('aria-labelledby', heading.id)
  }
  handFocus(room, dialog)
}

/** Unless the user, or the page itself, has already gone on from where the focus began. */
function handFocus(room: HTMLElement, introduction: HTMLElement) {
  if (document.activeElement !== room) return
  introduction.tabIndex = -1
  introduction.focus({ preventScroll: true })
}
