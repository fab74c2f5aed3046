import { reaction } from 'mobx'
import { useEffectEvent, useLayoutEffect, useState, type RefObject } from 'react'
import type { QvTabsController } from './tabs-controller.ts'

/** Keeps the bar under the selected tab and that tab in the middle of the strip, also while the pager moves. */
export function useStripMotion(
  strip: RefObject<HTMLElement | null>,
  bar: RefObject<HTMLElement | null>,
  controller: QvTabsController,
  tabs: readonly unknown[],
) {
  const position = () => (controller.pagerAttached ? controller.page : controller.within(tabs.length))
  const [motion] = useState(() => new StripMotion())
  const place = useEffectEvent((glide: boolean) => {
    const parts = { strip: strip.current!, bar: bar.current! }
    if (position() % 1) motion.follow(parts, position(), controller.timeline)
    else motion.rest(parts, position(), glide)
  })
  const measureAgain = useEffectEvent(() => {
    motion.end()
    place(false)
  })

  useLayoutEffect(() => measureAgain(), [tabs])
  // Both end together with the strip, whose parts are gone by the time of a plain effect's end: a strip that
  // goes still changes its size, and a pager that goes at the same time still tells where it stands.
  useLayoutEffect(() => {
    // Icons that load and another language change the widths.
    const watcher = new ResizeObserver(() => measureAgain())
    watcher.observe(strip.current!)
    watcher.observe(strip.current!.firstElementChild!)
    return () => watcher.disconnect()
  }, [])
  useLayoutEffect(() => reaction(position, () => place(controller.animateScroll)), [controller, tabs.length])
}

interface Parts {
  strip: HTMLElement
  bar: HTMLElement
}

/** Where the strip is scrolled to, and where the bar stands, when a tab is selected. */
interface Stop {
  scroll: number
  bar: number
}

class StripMotion {
  /** Measured once for a whole move: asking in every frame would style the page twice. */
  #stops?: Stop[]
  /** Ties the bar to the pager, so that it keeps up with the finger however busy the page is. */
  #ride?: Animation

  follow({ strip, bar }: Parts, position: number, timeline?: AnimationTimeline) {
    const stops = (this.#stops ??= tabsOf(strip).map((tab) => stopAt(strip, tab)))
    const [from, to] = [stops[Math.floor(position)], stops[Math.ceil(position)]]
    if (!from || !to) return
    const way = position % 1
    strip.scrollTo({ left: between(from.scroll, to.scroll, way * way * (3 - 2 * way)), behavior: 'instant' })
    // A pager that moves its pages by itself doesn't scroll.
    if (timeline?.currentTime == null) return moveBar(bar, between(from.bar, to.bar, way))
    const transform = stops.map((stop) => `translateX(${stop.bar}px)`)
    this.#ride ??= bar.animate({ transform }, { timeline, fill: 'both' })
  }

  rest({ strip, bar }: Parts, index: number, glide: boolean) {
    const glides = glide && !this.#ride
    const tab = tabAt(strip, index)
    const stop = tab && stopAt(strip, tab)
    this.end()
    if (!stop) return
    strip.scrollTo({ left: stop.scroll, behavior: glides ? 'smooth' : 'instant' })
    moveBar(bar, stop.bar, glides)
  }

  end() {
    this.#ride?.cancel()
    this.#ride = this.#stops = undefined
  }
}

const stopAt = (strip: HTMLElement, tab: HTMLElement): Stop => ({
  scroll: middle(tab) - strip.clientWidth / 2,
  bar: middle(contentOf(tab)),
})

function moveBar({ style }: HTMLElement, place: number, glides = false) {
  style.transitionDuration = glides ? '' : '0s'
  style.transform = `translateX(${place}px)`
}

export function revealTab(strip: HTMLElement, index: number) {
  const tab = tabAt(strip, index)
  if (tab) strip.scrollTo({ left: stopAt(strip, tab).scroll, behavior: 'instant' })
}

const tabsOf = (strip: HTMLElement) => [...strip.querySelectorAll<HTMLElement>('[role=tab]')]

export const tabAt = (strip: HTMLElement, index: number) => tabsOf(strip)[index]

/** The label or icon of a tab. */
export const contentOf = (tab: HTMLElement) => tab.firstElementChild as HTMLElement

const middle = (element: HTMLElement) => element.offsetLeft + element.offsetWidth / 2
const between = (start: number, end: number, share: number) => start + (end - start) * share
