import { autorun, when } from 'mobx'
import { createElement, useRef } from 'react'
import { createRoot } from 'react-dom/client'
import { tappedControl } from '../core/navigator/double-taps.ts'
import { QvNavigator } from '../core/navigator/navigator.ts'
import css from './one-at-a-time.module.css'
import progress from './status/progress-ring.module.css'
import { ProgressRing } from './status/progress-ring.tsx'

/** The action, deaf while an earlier call of it still runs. What was tapped shows that it waits. */
export function useOneAtATime<Args extends unknown[]>(act: (...args: Args) => unknown) {
  const busy = useRef(false)
  return async (...args: Args) => {
    if (busy.current) return
    busy.current = true
    const endWaiting = beginWaiting(tappedControl())
    try {
      await act(...args)
    } finally {
      endWaiting()
      busy.current = false
    }
  }
}

/** Shows on what was tapped that it waits for this. */
export const showWaiting = <Answer>(work: Promise<Answer>) => work.finally(beginWaiting(tappedControl()))

let wish: { control?: Element; forget: () => void } | undefined

/**
 * Opens what has to be asked for first, and shows on what was tapped that it waits. Once the user has gone on, to
 * another page or another wish, neither the answer nor a failure comes back.
 */
export async function openWhenKnown<Answer>(
  ask: () => Promise<Answer>,
  open: (answer: Answer) => unknown,
): Promise<void> {
  const control = tappedControl()
  if (control && wish?.control === control) return
  wish?.forget()
  const isSeen = watchPlace(control)
  const endWaiting = beginWaiting(control)
  const { top, mainTabIndex } = QvNavigator
  const forget = () => {
    endWatch()
    endWaiting()
    if (wish === mine) wish = undefined
  }
  const mine = (wish = { control, forget })
  const endWatch = when(() => QvNavigator.top !== top || QvNavigator.mainTabIndex !== mainTabIndex, forget)

  const goOn = await ask().then(
    (answer) => () => open(answer),
    (error) => () => {
      throw error
    },
  )
  const isWanted = wish === mine && isSeen()
  forget()
  if (isWanted) await goOn()
}

/** Answers whether the user still sees where something was tapped; a list may have drawn that anew. */
function watchPlace(control?: Element) {
  const around: Element[] = []
  for (let box = control; box; box = box.parentElement ?? undefined) around.push(box)
  return () => around.find((box) => box.isConnected)?.checkVisibility() ?? true
}

/** Until the answer is called, and not while something has opened over it. */
function beginWaiting(control?: Element) {
  if (!control) return () => {}
  const { top } = QvNavigator
  let hide: (() => void) | undefined
  const show = (shows: boolean) => {
    hide?.()
    hide = shows ? showRing(control) : undefined
  }
  const stop = autorun(() => show(QvNavigator.top === top), { delay: 300 })
  return () => {
    stop()
    show(false)
  }
}

/** On the control's picture, or else in its middle; nothing where it tells by itself that it is at work. */
function showRing(control: Element) {
  const tellsItself = control.matches('[aria-busy=true]') || control.querySelector(`.${progress.ring}`)
  if (tellsItself || control.matches('input, textarea') || !control.checkVisibility()) return undefined
  const ring = document.createElement('i')
  ring.className = css.ring!
  const root = createRoot(ring)
  root.render(createElement(ProgressRing, { size: 18 }))
  control.append(ring)
  control.setAttribute('aria-busy', 'true')

  const picture = [...control.querySelectorAll('img')].find(({ width }) => width > 40)
  const { left, width, top, bottom } = (picture ?? control).getBoundingClientRect()
  const place = ring.getBoundingClientRect()
  const middle = (Math.max(top, 0) + Math.min(bottom, innerHeight)) / 2
  ring.style.translate = `${left + width / 2 - place.x - place.width / 2}px ${middle - place.y - place.height / 2}px`
  ring.style.scale = String(Math.min(1, (Math.min(width, bottom - top) - 2) / place.width))
  return () => {
    root.unmount()
    ring.remove()
    control.removeAttribute('aria-busy')
  }
}
