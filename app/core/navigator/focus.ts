import { useLayoutEffect, useRef, type RefObject } from 'react'
import { Keyboard } from '../../phone/keyboard.ts'
import type { Layer } from './layer.ts'

const appName = 'Tidewell'
const quietly = { preventScroll: true }

/** What is on top holds the focus, says what it is, and gives the focus back when it goes. */
export function useFocus(layer: Layer, box: RefObject<HTMLElement | null>, onTop: boolean) {
  const held = useRef<HTMLElement | null>(null)
  const hadRing = useRef(false)
  useLayoutEffect(() => {
    const room = box.current!
    if (!onTop) return
    let introduced: HTMLElement | undefined

    const introduce = () => {
      const introduction = layer.isPage ? pageHeading(room) : namedDialog(room, layer.id)
      // Neither a main tab that gives way nor a heading that is drawn anew can keep the focus.
      const isGone = document.activeElement === document.body && introduced?.isConnected === false
      if (isGone || document.activeElement?.closest('main[inert]')) {
        room.focus(quietly)
        introduced = undefined
      }
      if (introduced || !introduction) return
      introduced = introduction
      // Unless the user, or the page itself, has already gone on from where it began.
      if (document.activeElement !== room) return
      introduction.tabIndex = -1
      introduction.focus(quietly)
    }
    const take = () => {
      if (!room.contains(document.activeElement)) {
        // Typing on the page above is no reason for a ring around what was tapped here.
        const asBefore = { ...quietly, focusVisible: hadRing.current }
        if (held.current && isIn(room, held.current)) held.current.focus(asBefore)
        // A button that is busy or gone can't take it.
        if (!room.contains(document.activeElement)) room.focus(quietly)
        Keyboard.dropIdleCaret()
        introduced = undefined
      }
      introduce()
    }

    take()
    // The heading may come with what is still loading, and change.
    const watcher = new MutationObserver(introduce)
    watcher.observe(room, { childList: true, characterData: true, attributeFilter: ['inert'], subtree: true })
    // While a player leaves full screen, nothing outside of it can have the focus.
    if (document.fullscreenElement) document.addEventListener('fullscreenchange', take, { once: true })
    return () => {
      watcher.disconnect()
      document.removeEventListener('fullscreenchange', take)
      held.current = focused()
      hadRing.current = !!held.current?.matches(':focus-visible')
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

/** The browser's title follows it. A hidden tab's is none. */
function pageHeading(room: HTMLElement) {
  const headings = [...room.getElementsByTagName('h1')]
  const heading = headings.find((each) => wordsOf(each) && !each.closest('[inert]'))
  const title = heading ? wordsOf(heading) : appName
  if (document.title !== title) document.title = title
  return heading
}

/** Some are painted. */
const wordsOf = (heading: HTMLElement) => heading.textContent || (heading.querySelector('img')?.alt ?? '')

/** One without a name is called by its heading, or else by all that it says. */
function namedDialog(room: HTMLElement, number: number) {
  const dialog = room.querySelector<HTMLElement>('[role=dialog]')
  if (dialog && !dialog.matches('[aria-label], [aria-labelledby]')) {
    const heading = dialog.querySelector('h1, h2, h3, p') ?? dialog
    heading.id ||= `dialog-${number}`
    dialog.setAttribute('aria-labelledby', heading.id)
  }
  return dialog
}
