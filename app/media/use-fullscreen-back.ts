import { reaction } from 'mobx'
import { useEffect, useEffectEvent } from 'react'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { Fullscreen } from '../phone/fullscreen.ts'

/**
 * While a player is in full screen, the system's back is its own, also when it floats above the pages.
 * A page or dialog that opens meanwhile ends full screen, under which nobody would see it.
 */
export function useFullscreenBack(active: boolean, onBack: () => void) {
  const back = useEffectEvent(onBack)
  useEffect(() => {
    if (!active) return undefined
    const unguard = QvNavigator.top?.guard(() => {
      back()
      return true
    })
    const unfollow = reaction(
      () => QvNavigator.top,
      () => Fullscreen.current?.exit(),
    )
    return () => {
      unguard?.()
      unfollow()
    }
  }, [active])
}
