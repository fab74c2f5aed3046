import { QvCapsuleTabBar } from '../../ui/capsule-tab-bar.tsx'
import { guideSteps } from './guide-steps.ts'
import { HomeFeatureGuideAnchors } from '../../home/guide/guide-anchors.ts'

/** What is lit on the dimmed screen, in the overlay's own coordinates. */
export interface GuideFrame {
  hole: DOMRect
  /** The two parts of the bottom bar, which are lit as one. */
  capsule?: DOMRect
  button?: DOMRect
  /** An oval light around the tab of a channel. */
  glow?: DOMRect
}

/** The part of the overlay that no system bar covers. */
export type Room = DOMRect

export function frameOf(step: number, target: DOMRect): GuideFrame {
  const { x, y, width, height } = target
  if (step === 0) {
    const lit = Math.min(height, 32)
    return { hole: new DOMRect(x, y + (height - lit) / 2, width + 7, lit) }
  }
  if (step === 1) {
    const glow = glowOval(target)
    return { hole: centred(glow, glow.width * 0.68, glow.height * 0.62), glow }
  }
  if (step === 2) return { hole: target }
  const [button, capsule] = QvCapsuleTabBar.visibleCapsule(target)
  return { hole: around(button, capsule), capsule, button }
}

function glowOval(rect: DOMRect) {
  const height = rect.height * 2.4
  const width = Math.max(height * 1.35, rect.width * 1.55)
  return centred(rect, width, Math.min(height, width * 0.72))
}

const centred = ({ x, y, width, height }: DOMRect, w: number, h: number) =>
  new DOMRect(x + (width - w) / 2, y + (height - h) / 2, w, h)

function around(a: DOMRect, b: DOMRect) {
  const [x, y] = [Math.min(a.x, b.x), Math.min(a.y, b.y)]
  return new DOMRect(x, y, Math.max(a.right, b.right) - x, Math.max(a.bottom, b.bottom) - y)
}

/** Where the arrow is drawn: its point at the hole, and all of it in the room. */
export function arrowBox(step: number, frame: GuideFrame, room: Room): DOMRect {
  const { shape, tip } = guideSteps[step]!.arrow
  const [x, y, height] = arrowPoint(step, frame)
  const box = (scale: number) => {
    const [w, h] = [height * shape * scale, height * scale]
    return new DOMRect(x - tip[0] * w, y - tip[1] * h, w, h)
  }
  let scale = 1
  for (let i = 0; i < 8 && !holds(room, box(scale)); i++) scale *= 0.84
  return box(scale)
}

function arrowPoint(step: number, { hole, capsule = hole }: GuideFrame) {
  const middle = hole.x + hole.width / 2
  if (step === 0) return [middle + 0.1 * hole.width, hole.bottom + 8, 150] as const
  if (step === 1) return [middle, hole.bottom + 8, 150] as const
  if (step === 2) return [middle, hole.top - 2, 64] as const
  const services = HomeFeatureGuideAnchors.rectOf(HomeFeatureGuideAnchors.services)
  const top = capsule.top - 2
  const free = services ? top - services.bottom : 78
  return [capsule.left + 0.11 * capsule.width, top, Math.min(Math.max(free, 40), 100) / 0.858] as const
}

const holds = (room: Room, box: DOMRect) =>
  box.left >= room.left - 0.5 &&
  box.top >= room.top - 0.5 &&
  box.right <= room.right + 0.5 &&
  box.bottom <= room.bottom + 0.5
