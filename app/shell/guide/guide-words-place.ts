import type { CSSProperties } from 'react'
import type { GuideFrame } from './guide-frame.ts'
import { HomeFeatureGuideAnchors, placeOf } from '../../home/guide/guide-anchors.ts'
import { roomEnd } from './guide-targets.ts'

interface Places {
  words: CSSProperties
  /** Where the buttons stand when they aren't right below the words. */
  buttons?: CSSProperties
}

const { channelTabs, services, rectOf } = HomeFeatureGuideAnchors

/** Where a step's words stand, clear of its arrow and of what is lit. */
export function wordsPlace(step: number, { hole, capsule = hole }: GuideFrame, arrow: DOMRect): Places {
  const strip = placeOf(channelTabs.current?.rectFor(() => true))?.bottom ?? hole.bottom + 52
  if (step === 0) return { words: { insetInline: 28, top: strip + 8 } }
  if (step === 1) return { words: { insetInline: 36, top: strip + 72 } }
  if (step === 2) {
    const end = arrow.y + arrow.height * 0.326 - 10
    return {
      words: { insetInline: 0, top: end, translate: '0 -100%' },
      buttons: { insetInline: 28, top: Math.min(hole.bottom + 18, roomEnd() - 80) },
    }
  }
  const section = rectOf(services)
  if (section && section.height > 48 && section.top > 0 && section.bottom < capsule.top - 24) {
    const top = section.y + 36
    // Enlarged words begin higher, so that they end above the bar.
    const translate = `0 min(0px, ${capsule.top - 12 - top}px - 100%)`
    return { words: { left: section.x + 4, width: section.width - 8, top, translate } }
  }
  return { words: { insetInline: 28, top: arrow.y, translate: '0 -100%' } }
}
