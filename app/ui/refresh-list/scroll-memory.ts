import { useLayoutEffect, type RefObject } from 'react'
import type { Layer } from '../../core/navigator/layer.ts'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { goTo, placeOf, type Place } from './rows.tsx'

/** Forgotten with the page that holds the lists. */
const places = new WeakMap<Layer, Map<string, Place>>()

/** Brings a list that is built anew back to where it was on its page. */
export function useScrollMemory(view: RefObject<HTMLElement | null>, key: string | undefined) {
  const layer = useLayer()
  useLayoutEffect(() => {
    const element = view.current
    if (!element || key === undefined) return
    const known = places.get(layer) ?? new Map<string, Place>()
    places.set(layer, known)
    const place = known.get(key)
    if (place?.scrolled) goTo(element, place)
    return () => void known.set(key, placeOf(element))
  }, [layer, key])
}
