import { useRef } from 'react'

/** The action, deaf while an earlier call of it still runs: a second tap opens nothing twice. */
export function useOneAtATime<Args extends unknown[]>(act: (...args: Args) => unknown) {
  const busy = useRef(false)
  return async (...args: Args) => {
    if (busy.current) return
    busy.current = true
    try {
      await act(...args)
    } finally {
      busy.current = false
    }
  }
}
