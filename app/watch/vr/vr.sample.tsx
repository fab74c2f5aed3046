/*
 * Shows two VR pages as samples in boxes 480 pixels high: a still picture, and the detail page
 * opened with the id "hero".
 */
import type { ReactNode } from 'react'
import { LiveVrDetailPage, VrStill } from './live-vr-detail-page.tsx'
import { vrItemFromArticle } from './vr-item.ts'

const framed = (page: ReactNode) => () => <div style={{ height: 480 }}>{page}</div>

/**
 * Without any video field it becomes an image; its 128_600 views read 12.9万.
 */
const coast = vrItemFromArticle({
  miId: 1,
  miLtitle: '云端看海岛：360°飞越最美海岸线',
  miSummary: '从灯塔到渔港，转动手机，把整片海湾收进眼里。',
  miCover: 'assets/live/vr/hero_coast.jpg',
  miViewCnt: 128_600,
})!

export const StillPicture = framed(<VrStill item={coast} />)
export const UnknownEntry = framed(<LiveVrDetailPage id="hero" />)
