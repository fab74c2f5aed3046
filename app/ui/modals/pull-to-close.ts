import { useRef, type PointerEvent } from 'react'
import { useFinger } from '../finger.ts'

const controls = 'button, a, input, textarea, label, [role=button]'

/** For the head of a sheet, which closes when it is pulled down, far or fast. `onPull` hears how far it is. */
export function usePullToClose(onClose: () => void, onPull?: (way: number) => void) {
  const pull = useRef({ since: 0, way: 0 })
  const finger = useFinger({
    down: (time) => (pull.current = { since: time, way: 0 }),
    drag: ({ y }) => {
      pull.current.way = y
      onPull?.(Math.max(y, 0))
    },
    up(time) {
      const { since, way } = pull.current
      if (way > 48 || way / (time - since) > 0.7) onClose()
      else onPull?.(0)
    },
    tap() {},
  })
  return {
    ...finger,
    // A finger that is followed clicks nothing, so one that comes down on a control is left to it.
    onPointerDown(event: PointerEvent) {
      if (!(event.target as Element).closest(controls)) finger.onPointerDown(event)
    },
  }
}
