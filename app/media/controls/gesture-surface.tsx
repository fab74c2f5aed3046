import { useEffect, useRef } from 'react'
import { useFinger } from '../../ui/finger.ts'
import css from './gesture-surface.module.css'

export interface SurfaceDrag {
  /** The way so far, in widths to the right or in heights upwards. */
  move(share: number): void
  end(): void
}

interface Props {
  onTap(): void
  /** With it, a single tap waits to see whether a second follows. */
  onDoubleTap?(): void
  /** Each answers what follows the drag, or nothing to let it pass. */
  onHorizontalDrag?(): SurfaceDrag | undefined
  /** Without it, the page scrolls under the finger. */
  onVerticalDrag?(half: 'left' | 'right'): SurfaceDrag | undefined
}

const doubleTapWait = 300

/** Lies over a picture and tells taps, double taps and drags apart. */
export function GestureSurface({ onTap, onDoubleTap, onHorizontalDrag, onVerticalDrag }: Props) {
  const surface = useRef<HTMLDivElement>(null)
  const firstTap = useRef<ReturnType<typeof setTimeout>>(undefined)
  const touch = useRef<{ half: 'left' | 'right'; second: boolean; across?: boolean; drag?: SurfaceDrag }>(
    undefined,
  )
  useEffect(() => () => clearTimeout(firstTap.current), [])

  const finger = useFinger({
    down() {
      clearTimeout(firstTap.current)
      firstTap.current = undefined
    },
    drag(way) {
      const now = touch.current!
      const { offsetWidth: width, offsetHeight: height } = surface.current!
      const onScreen = surface.current!.getBoundingClientRect()
      // Where the picture has turned itself, its right is down.
      const turned = width > height !== onScreen.width > onScreen.height
      const [x, y] = turned ? [way.y, -way.x] : [way.x, way.y]
      if (now.across === undefined) {
        now.across = Math.abs(x) > Math.abs(y)
        now.drag = now.across ? onHorizontalDrag?.() : onVerticalDrag?.(now.half)
      }
      now.drag?.move(now.across ? x / width : -y / height)
    },
    up: () => touch.current?.drag?.end(),
    tap() {
      if (!onDoubleTap) return onTap()
      if (touch.current?.second) return onDoubleTap()
      firstTap.current = setTimeout(() => {
        firstTap.current = undefined
        onTap()
      }, doubleTapWait)
    },
  })

  return (
    <div
      ref={surface}
      className={css.surface}
      style={{ touchAction: onVerticalDrag ? 'none' : onHorizontalDrag ? 'pan-y' : 'manipulation' }}
      {...finger}
      onPointerDown={(event) => {
        const half = event.nativeEvent.offsetX < event.currentTarget.offsetWidth / 2 ? 'left' : 'right'
        if (event.isPrimary) touch.current = { half, second: firstTap.current !== undefined }
        finger.onPointerDown(event)
      }}
    />
  )
}
