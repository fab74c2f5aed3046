import { useContext, useEffect, useRef, type RefObject } from 'react'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvSize } from '../../core/screen/size.ts'
import { AppLifecycle } from '../../phone/lifecycle.ts'
import { QvCapsuleTabBar } from '../../ui/capsule-tab-bar.tsx'
import { useOnScreen } from '../../ui/on-screen.ts'
import { QvTabsPageScope } from '../../ui/tabs/tabs-page-scope.ts'
import { coversIn } from '../waterfall/waterfall-card.tsx'
import type { HomeVideoClip } from './home-video-clip.ts'
import { HomeVideoPrepareHub } from './prepare-hub.ts'

type Rect = Pick<DOMRect, 'left' | 'top' | 'right' | 'bottom'>

/** How long the list must stand still before it opens a film. */
const rest = 300
/** Rows that have just come are laid out a frame or two later. */
const layoutFrames = 3

/** For an observer: keeps the film of the card most in view opened, silent and unseen, while the list shows. */
export function useListPreview(scroller: RefObject<HTMLElement | null>, clips: HomeVideoClip[]) {
  const layer = useLayer()
  const page = useContext(QvTabsPageScope)
  const onScreen = useOnScreen(scroller)
  const shown = onScreen && page?.isActive && QvNavigator.mainTabIndex === 0 && QvNavigator.top === layer
  const prepares = shown && !HomeVideoPrepareHub.watching
  const scrolledAt = useRef(-Infinity)

  useEffect(() => (shown ? HomeVideoPrepareHub.listShown() : undefined), [shown])
  useEffect(() => {
    if (!prepares) return
    const view = scroller.current!
    let frame = 0
    let resting: ReturnType<typeof setTimeout>
    const measure = (tries = layoutFrames) => {
      const sights = sightsIn(view, clips)
      if (!sights.length && tries) return void (frame = requestAnimationFrame(() => measure(tries - 1)))
      const best = homeVideoListCandidate(sights, viewportOf(view))
      if (best) HomeVideoPrepareHub.prepareList(best.clip)
      else HomeVideoPrepareHub.releaseList()
    }
    const scrolled = () => {
      scrolledAt.current = performance.now()
      clearTimeout(resting)
      resting = setTimeout(measure, rest)
    }
    // A further page comes in the middle of a scroll.
    if (performance.now() - scrolledAt.current < rest) scrolled()
    else frame = requestAnimationFrame(() => measure())
    view.addEventListener('scroll', scrolled, { passive: true })
    const unlisten = AppLifecycle.listen((state) =>
      state === 'resumed' ? measure() : HomeVideoPrepareHub.releaseList(),
    )
    return () => {
      cancelAnimationFrame(frame)
      clearTimeout(resting)
      view.removeEventListener('scroll', scrolled)
      unlisten()
    }
  }, [prepares, clips, scroller])
}

/** The covers near the screen, in the order of the list; asking a far one for its place would lay it out. */
function sightsIn(view: HTMLElement, clips: HomeVideoClip[]) {
  const boxes = new Map(coversIn(view).map(({ id, box }) => [id, box]))
  return clips.flatMap((clip) => {
    const box = boxes.get(clip.id)
    const isNear = box?.checkVisibility({ contentVisibilityAuto: true })
    return box && isNear && clip.playUrl ? { clip, rect: box.getBoundingClientRect() } : []
  })
}

function viewportOf(view: HTMLElement): Rect {
  const { left, top, right, bottom } = view.getBoundingClientRect()
  return { left, top, right, bottom: bottom - QvCapsuleTabBar.overlapFor(QvSize.width) }
}

/** Of the covers that show for the most part: a whole one before a cut one, then the highest, then the first. */
function homeVideoListCandidate<Sight extends { rect: Rect }>(sights: Sight[], viewport: Rect) {
  const showing = (least: number) =>
    sights
      .filter(({ rect }) => homeVideoCoverVisibleFraction(rect, viewport) >= least)
      .sort((one, other) => one.rect.top - other.rect.top)[0]
  return showing(0.999) ?? showing(0.6)
}

function homeVideoCoverVisibleFraction(cover: Rect, viewport: Rect) {
  const width = Math.min(cover.right, viewport.right) - Math.max(cover.left, viewport.left)
  const height = Math.min(cover.bottom, viewport.bottom) - Math.max(cover.top, viewport.top)
  if (width <= 0 || height <= 0) return 0
  return (width * height) / ((cover.right - cover.left) * (cover.bottom - cover.top))
}
