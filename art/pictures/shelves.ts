/*
 * Gathers the pictures of the favourites, likes and comments pages under the file names they are
 * written to. Most are single paths handed to `icon` through `outline` or `solid`, which differ
 * only in `filled`; some of those paths are borrowed from the post and tip icons, so a change
 * there shows here too. The covers come from `scene`, and only the waveform is put together by
 * hand.
 */
import { postIcons } from '../../app/community/posts/card/post-icons.ts'
import { tipIcons } from '../../app/community/tips/tip-icons.ts'
import { icon, scene } from './community.ts'
import type { Picture, Pictures } from './picture.ts'

const [blue, grey, white] = ['#1677ff', '#8d98a7', '#fff']

const outline = (glyph: string, color: string) => icon({ asset: '', glyph, color })
const solid = (glyph: string, color: string) => icon({ asset: '', glyph, color, filled: true })

/**
 * One picture serves both the likes and the comments page under two file names.
 */
const back = outline('M15.6 3L6.6 12L15.6 21', '#1d2129')
const thumb =
  'M2.5 10.5H5V21H2.5ZM8.5 10.2L12 2.8C13.9 2.8 15 4.2 14.6 6.1L14 9H19.4A2.1 2.1 0 0 1 21.4 11.6L19.8 19.2A2.3 2.3 0 0 1 17.6 21H8.5Z'
/**
 * A round dot of radius 0.8 as path data, made of two half arcs from its top to its bottom and
 * back. `dot(4, 12)` starts at 4, 11.2 and turns at 4, 12.8. Being path data, it can be joined to
 * other dots or strokes within one glyph.
 */
const dot = (x: number, y: number) => `M${x} ${y - 0.8}a.8 .8 0 1 0 0 1.6a.8 .8 0 0 0 0-1.6Z`

const waveform: Picture = {
  width: 36,
  height: 24,
  // Each bar is centred on y 12: one 21 high runs from 1.5 to 22.5. The step of 5.2 puts the
  // seventh bar at 32.2, so it ends at 35 and leaves the same margin of 1 as the first bar.
  // Another bar needs a smaller step or a wider picture.
  draw: () =>
    [6, 13, 21, 11, 17, 9, 5]
      .map(
        (high, i) =>
          `<rect x="${1 + i * 5.2}" y="${12 - high / 2}" width="2.8" height="${high}" rx="1.4" fill="#fff"/>`,
      )
      .join(''),
}

/** The icons of the user's favourites, likes and comments, and the covers of the sample comments. */
export const shelfPictures: Pictures = {
  'assets/mine/favorites/icon_bookmark.png': outline(
    'M7 2.5H17A2 2 0 0 1 19 4.5V21.5L12 17L5 21.5V4.5A2 2 0 0 1 7 2.5Z',
    grey,
  ),
  'assets/mine/favorites/icon_play.png': solid('M5 2.5V21.5L21 12Z', white),
  'assets/mine/likes/ic_back.png': back,
  'assets/mine/likes/ic_liked.png': solid(thumb, blue),
  'assets/mine/likes/ic_radio.png': outline(
    'M4 8H20A2 2 0 0 1 22 10V19A2 2 0 0 1 20 21H4A2 2 0 0 1 2 19V10A2 2 0 0 1 4 8ZM6 8L18 2.5M8.5 12a2.5 2.5 0 1 0 0 5a2.5 2.5 0 0 0 0-5ZM15 12.5H18.5M15 16.5H18.5',
    white,
  ),
  'assets/mine/likes/ic_tv.png': outline(
    'M4.5 7H19.5A2.5 2.5 0 0 1 22 9.5V18.5A2.5 2.5 0 0 1 19.5 21H4.5A2.5 2.5 0 0 1 2 18.5V9.5A2.5 2.5 0 0 1 4.5 7ZM7.5 2.5L12 7L16.5 2.5',
    white,
  ),
  'assets/mine/likes/ic_signal.png': outline(
    `${dot(12, 12)}M8.2 8.2A5.4 5.4 0 0 0 8.2 15.8M15.8 8.2A5.4 5.4 0 0 1 15.8 15.8M4.9 4.9A10 10 0 0 0 4.9 19.1M19.1 4.9A10 10 0 0 1 19.1 19.1`,
    white,
  ),
  'assets/mine/likes/ic_waveform.png': waveform,
  'assets/mine/comments/icon_back.png': back,
  'assets/mine/comments/icon_clock.png': outline(tipIcons.following.glyph, '#e07a2f'),
  'assets/mine/comments/icon_like.png': outline(thumb, grey),
  'assets/mine/comments/icon_comment.png': outline(postIcons.comment.glyph, grey),
  'assets/mine/comments/icon_more.png': solid(dot(4, 12) + dot(12, 12) + dot(20, 12), grey),
  'assets/mine/comments/icon_chevron.png': outline(tipIcons.blueChevron.glyph, blue),
  'assets/mine/comments/cover_arcade.jpg': scene('oldtown'),
  'assets/mine/comments/cover_highway.jpg': scene('road'),
  'assets/mine/comments/cover_rainforest.jpg': scene('forest'),
  'assets/mine/comments/cover_sunset.jpg': scene('sea'),
}
