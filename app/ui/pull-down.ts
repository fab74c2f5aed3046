import { useRef, useState } from 'react'
import { useFinger } from './finger.ts'

/** Pulled down further than this, the sheet goes. */
const farEnough = 64

/** How far a sheet is pulled down by the part that takes the `grip`. */
export function usePullDown(close: () => void) {
  const [pulled, setPulled] = useState(0)
  const way = useRef(0)
  const grip = useFinger({
    down: () => (way.current = 0),
    drag: ({ y }) => setPulled((way.current = Math.max(y, 0))),
    up: () => (way.current > farEnough ? close() : setPulled(0)),
    tap() {},
  })
  return { pulled, grip }
}
