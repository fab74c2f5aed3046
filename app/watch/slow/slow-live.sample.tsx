/*
 * Sample views of the channel grid and of the panorama page, built from one fixed channel.
 */
import { SlowLiveTourGrid } from './slow-live-page.tsx'
import { SlowLiveResourcePage } from './slow-live-resource-page.tsx'
import { SlowLiveTourItem } from './slow-live-tour-item.ts'

const coverUrl = 'assets/live/cover_festival.jpg'
/**
 * Spread first into each card, so that the fields after it win and the cards differ in those
 * alone.
 */
const channel = { id: '201', coverUrl, title: '椰林湾的海', subtitle: '东海岸 · 椰林湾' }

/** Live, without a count, off the air, and a panorama, whose tap opens its page. */
export const Cards = () => (
  <SlowLiveTourGrid
    items={[
      new SlowLiveTourItem({ ...channel, viewCount: 12_345 }),
      new SlowLiveTourItem({ ...channel, subtitle: '' }),
      new SlowLiveTourItem({ ...channel, liveStatus: 'offline', playCount: 860 }),
      new SlowLiveTourItem({ ...channel, contentForm: 'vrPanorama', viewCount: 20_000 }),
    ]}
  />
)

/**
 * The box gives the page a definite height of 420 pixels to fill.
 */
export const Panorama = () => (
  <div style={{ height: 420 }}>
    <SlowLiveResourcePage title={channel.title} coverUrl={coverUrl} />
  </div>
)
