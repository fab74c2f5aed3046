/*
 * Sets up the on-demand player in separate samples, which differ in address, cover and the shape
 * of the box. Slot supplies that box, because the player has no size of its own and fills what it
 * is given.
 */
import type { ComponentProps } from 'react'
import { QvVodPlayer } from './vod-player.tsx'

function Slot({ ratio = 16 / 9, ...props }: ComponentProps<typeof QvVodPlayer> & { ratio?: number }) {
  return (
    <div style={{ aspectRatio: ratio, margin: '0 16px', borderRadius: 4, overflow: 'hidden' }}>
      <QvVodPlayer {...props} />
    </div>
  )
}

export const UnderItsCover = () => (
  <Slot url="/media/news/clip-1.mp4" cover="/pictures/fishing/clip/848x480.jpg" />
)
export const LongWithoutCover = () => <Slot url="/films/market/clip/wide/5700.m3u8" />
export const Failed = () => <Slot url="/films/gone.mp4" />
export const Upright = () => <Slot url="/media/news/clip-3.mp4" ratio={3 / 4} />
export const Dash = () => <Slot url="/media/news/clip-6/film.mpd" />
