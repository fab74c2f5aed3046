import { reaction } from 'mobx'
import { useEffect, useEffectEvent, useLayoutEffect, type RefObject } from 'react'
import type { QvTabsController } from './tabs-controller.ts'

/** Keeps the bar under the selected tab and that tab in the middle of the strip, also while the pager moves. */
export function useStripMotion(
  strip: RefObject<HTMLElement | null>,
  bar: RefObject<HTMLElement | null>,
  controller: QvTabsController,
  tabs: readonly unknown[],
) {
  const position = () => (controller.pagerAttached ? controller.page : controller.within(tabs.length))
  const place = useEffectEvent((glide: boolean) =>
    placeStrip(strip.current!, bar.current!, position(), glide),
  )

  useLayoutEffect(() => place(false), [tabs])
  useEffect(() => {
    // Icons that load and another language change the widths.
    const watcher = new ResizeObserver(() => place(false))
    watcher.observe(strip.current!)
    watcher.observe(strip.current!.firstElementChild!)
    return () => watcher.disconnect()
  }, [])
  useEffect(
    () =>
      reaction(position, (now, before) => place(controller.animateScroll || Math.abs(now - before) < 0.5)),
    [controller, tabs.length],
  )
}

function placeStrip(strip: HTMLElement, bar: HTMLElement, position: number, glide: boolean) {
  const from = tabAt(strip, Math.floor(position))
  const to = tabAt(strip, Math.ceil(position))
  if (!from || !to) return
  const way = position % 1
  const eased = way * way * (3 - 2 * way)
  const content = between(middle(contentOf(from)), middle(contentOf(to)), way)
  const glides = glide && !way
  centre(strip, between(middle(from), middle(to), eased), glides)
  bar.style.transitionDuration = glides ? '' : '0s'
  bar.style.transform = `translateX(${content}px)`
}

/** Scrolls the strip until this place of its row is in its middle. */
function centre(strip: HTMLElement, place: number, glides = false) {
  strip.scrollTo({ left: place - strip.clientWidth / 2, behavior: glides ? 'smooth' : 'instant' })
}

export function revealTab(strip: HTMLElement, index: number) {
  const tab = tabAt(strip, index)
  if (tab) centre(strip, middle(tab))
}

export const tabAt = (strip: HTMLElement | null, index: number) =>
  strip?.querySelectorAll<HTMLElement>('[role=tab]')[index]

/** The label or icon of a tab. */
export const contentOf = (tab: HTMLElement) => tab.firstElementChild as HTMLElement

const middle = (element: HTMLElement) => element.offsetLeft + element.offsetWidth / 2
const between = (start: number, end: number, share: number) => start + (end - start) * share
