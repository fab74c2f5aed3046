import type { WatchController } from './watch-controller.ts'

/** In screens: from here on the neighbour runs under the finger, and so near to its place it takes over. */
const primeFrom = 0.1
const arriveWithin = 0.15
/** Not every browser tells the end of every scroll. */
const restAfter = 200

/** Tells the watch page what the fingers do with its pager. `onLead` hears how many screens it is from the current one. */
export function followSwipes(pager: HTMLElement, watch: WatchController, onLead: (screens: number) => void) {
  const { feed, players, landscape } = watch
  let height = pager.clientHeight
  let touched = false
  let resting: ReturnType<typeof setTimeout>

  const follow = (within: number) => {
    // While the page turns or changes its size, the offset means nothing.
    if (!height || height !== pager.clientHeight || landscape.active) return
    const place = pager.scrollTop / height
    const nearest = Math.round(place)
    if (Math.abs(place - nearest) <= within) feed.goTo(nearest)
    const way = place - feed.position
    players.prime(Math.abs(way) >= primeFrom ? feed.clips[feed.position + Math.sign(way)] : undefined)
    onLead(nearest - feed.position)
  }
  const rest = () => {
    clearTimeout(resting)
    if (touched) return
    follow(0.5)
    feed.setMoving(false)
  }
  const restSoon = () => {
    clearTimeout(resting)
    resting = setTimeout(rest, restAfter)
  }
  const lifted = ({ touches }: TouchEvent) => {
    touched = touches.length > 0
    restSoon()
  }
  /** To the place itself, never by a distance: the browser may have kept the snapped screen in view already. */
  const jump = () => {
    const top = feed.position * height
    if (Math.abs(pager.scrollTop - top) > 1) pager.scrollTop = top
  }

  const listening = new AbortController()
  const options = { signal: listening.signal, passive: true }
  pager.addEventListener(
    'scroll',
    () => {
      feed.setMoving(true)
      follow(touched ? -1 : arriveWithin)
      restSoon()
    },
    options,
  )
  pager.addEventListener('scrollend', rest, options)
  pager.addEventListener(
    'touchstart',
    () => {
      // A quick hand catches the screens before they have arrived.
      if (feed.moving) follow(0.5)
      touched = true
    },
    options,
  )
  pager.addEventListener('touchend', lifted, options)
  pager.addEventListener('touchcancel', lifted, options)
  const resized = new ResizeObserver(() => {
    if (!pager.clientHeight) return
    height = pager.clientHeight
    jump()
  })
  resized.observe(pager)

  return {
    /** After screens have come or gone, which the feed lets happen only while nothing moves. */
    keepInPlace: () => void (feed.moving || jump()),

    stop: () => {
      listening.abort()
      resized.disconnect()
      clearTimeout(resting)
      feed.setMoving(false)
    },
  }
}
