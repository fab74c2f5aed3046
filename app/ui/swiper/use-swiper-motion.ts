import { useLayoutEffect, useRef, useState } from 'react'
import { SwiperMotion } from './swiper-motion.ts'

/** The motion of a row of items. When others come, the one that shows stays if it is among them. */
export function useSwiperMotion(ids: string[], ...pace: ConstructorParameters<typeof SwiperMotion>) {
  const [motion] = useState(() => new SwiperMotion(...pace))
  const shown = useRef({ id: '', index: 0 })
  const index = motion.indexIn(ids.length)
  useLayoutEffect(() => {
    const place = ids.indexOf(shown.current.id)
    motion.jumpTo(place < 0 ? Math.max(0, Math.min(shown.current.index, ids.length - 1)) : place)
  }, [ids.join()])
  useLayoutEffect(() => void (shown.current = { id: ids[index] ?? '', index }))
  return { motion, index }
}
