import { useRef } from 'react'
import { useFinger } from './finger.ts'

/** For the head of a sheet, which closes when it is pulled down, far or fast. */
export function usePullToClose(onClose: () => void) {
  const pull = useRef({ since: 0, way: 0 })
  return useFinger({
    down: (time) => (pull.current = { since: time, way: 0 }),
    drag: ({ y }) => (pull.current.way = y),
    up(time) {
      const { since, way } = pull.current
      if (way > 48 || way / (time - since) > 0.7) onClose()
    },
    tap() {},
  })
}
