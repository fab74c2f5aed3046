import type { WatchController } from './watch-controller.ts'

/** In screens: from here on the neighbour runs under the finger, and so near to its place it takes over. */
const primeFrom = 0.1
const arriveWithin = 0.15
/** A drag that goes so far turns the page also without a swing; by itself the browser wants half a screen. */
const turnFrom = 0.16
/** A finger that moves back faster than this, in pixels a millisecond, has changed its mind. */
const swingFrom = 0.28
/** Not every browser tells the end of every scroll. */
const restAfter = 200

/** Tells the watch page what the fingers do with its pager. `onLead` hears how many screens it is from the current one. */
export function followSwipes(pager: HTMLElement, watch: WatchController, onLead: (screens: number) => void) {
  const { feed, players, landscape } = watch
  let height = pager.clientHeight
  let finger: { from: number; y: number; time: number; speed: number } | undefined
  /** Where the last drag wants to go, and how far that still is. */
  let aim: { top: number; distance: number } | undefined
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
    if (finger) return
    aim = undefined
    follow(0.5)
    feed.setMoving(false)
  }
  const restSoon = () => {
    clearTimeout(resting)
    resting = setTimeout(rest, restAfter)
  }
  /** The browser's own swing is left alone, unless it turns back. */
  const keepAim = () => {
    if (!aim) return
    const distance = Math.abs(aim.top - pager.scrollTop)
    if (distance <= aim.distance) return void (aim.distance = distance)
    pager.scrollTo({ top: aim.top, behavior: 'smooth' })
    aim = undefined
  }
  /** To the place itself, never by a distance: the browser may have kept the snapped screen in view already. */
  const jump = () => {
    const top = feed.position * height
    if (Math.abs(pager.scrollTop - top) > 1) pager.scrollTop = top
  }

  const listening = new AbortController()
  const on = <Type extends keyof HTMLElementEventMap>(
    type: Type,
    hear: (event: HTMLElementEventMap[Type]) => void,
  ) => pager.addEventListener(type, hear, { signal: listening.signal, passive: true })
  const lifted = ({ type, touches }: TouchEvent) => {
    if (touches.length || !finger) return
    const way = (finger.from - finger.y) / height
    const turns = Math.abs(way) >= turnFrom && finger.speed * Math.sign(way) > -swingFrom
    if (turns && type === 'touchend')
      aim = { top: (feed.position + Math.sign(way)) * height, distance: Infinity }
    finger = undefined
    restSoon()
  }
  on('scroll', () => {
    feed.setMoving(true)
    keepAim()
    follow(finger ? -1 : arriveWithin)
    restSoon()
  })
  on('scrollend', rest)
  on('touchstart', ({ touches, timeStamp: time }) => {
    // A quick hand catches the screens before they have arrived.
    if (feed.moving) follow(0.5)
    const y = touches[0]!.clientY
    finger = { from: y, y, time, speed: 0 }
    aim = undefined
  })
  on('touchmove', ({ touches, timeStamp: time }) => {
    const y = touches[0]!.clientY
    finger &&= { from: finger.from, y, time, speed: (finger.y - y) / Math.max(time - finger.time, 1) }
  })
  on('touchend', lifted)
  on('touchcancel', lifted)
  const resized = new ResizeObserver(() => {
    if (!pager.clientHeight) return
    height = pager.clientHeight
    aim = undefined
    jump()
  })
  resized.observe(pager)

  return {
    /** After screens have come or gone, which the feed lets happen only while nothing moves. */
    keepInPlace: () => {
      if (feed.moving) return
      aim = undefined
      jump()
    },

    stop: () => {
      listening.abort()
      resized.disconnect()
      clearTimeout(resting)
      feed.setMoving(false)
    },
  }
}
