/*
 * Gathers the icons of the tip pages, each as an image path with a vector glyph and a color.
 * Shapes used more than once are path strings that other glyphs extend, so a change to one of them
 * shows in each icon built on it.
 */
import { postIcons, type PostIcon } from '../posts/card/post-icons.ts'

/**
 * The name becomes the png's file name, so it has to match an existing asset.
 */
const icon = (name: string, glyph: string, color: string): PostIcon => ({
  asset: `assets/rurirer/${name}.png`,
  glyph,
  color,
})

const [blue, quiet, dark] = ['#1268f9', '#7a8bae', '#4e5969']

/**
 * Two half circles, since an SVG arc that ends where it starts draws nothing.
 */
const ring = 'M12 2a10 10 0 1 0 0 20a10 10 0 0 0 0-20Z'
/**
 * Path strings can be joined because each part begins with its own absolute M.
 */
const clock = `${ring}M12 6.5V12L15.8 14.3`
/**
 * The outline of the lids, then a pupil of radius 3 around 12,12.
 */
const eye =
  'M1.5 12C4 7.3 7.6 5 12 5S20 7.3 22.5 12C20 16.7 16.4 19 12 19S4 16.7 1.5 12ZM12 9a3 3 0 1 0 0 6a3 3 0 0 0 0-6Z'
/**
 * A page from 4 to 20 across, with its top right corner folded at 14,8.
 */
const sheet =
  'M14 2H6.5A2.5 2.5 0 0 0 4 4.5V19.5A2.5 2.5 0 0 0 6.5 22H17.5A2.5 2.5 0 0 0 20 19.5V8ZM14 2V8H20'
const chevron = 'M8.5 4.5L16 12L8.5 19.5'

/**
 * The first three keys are the tip statuses: the card looks its icon up by status, so a renamed
 * key breaks that.
 */
export const tipIcons = {
  pending: icon('status_pending', 'M5 2.5H19M5 21.5H19M7 2.5V7L17 17V21.5M17 2.5V7L7 17V21.5', '#607d8b'),
  following: icon('status_following', clock, '#e65100'),
  completed: icon('status_completed', `${ring}M7.5 12.3L10.8 15.5L16.5 9`, '#2e7d32'),
  views: icon('views', eye, quiet),
  search: icon('search', 'M10.5 2.5a8 8 0 1 0 0 16a8 8 0 0 0 0-16ZM16.3 16.3L21.5 21.5', '#9ca3af'),
  blueChevron: icon('chevron_blue', chevron, blue),
  reporter: icon('reporter_clock', clock, blue),
  result: icon('result_document', `${sheet}M8.5 14.5L11 17L15.5 12.3`, blue),
  compose: icon(
    'report_compose_white',
    'M11 4H5.5A2.5 2.5 0 0 0 3 6.5V18.5A2.5 2.5 0 0 0 5.5 21H17.5A2.5 2.5 0 0 0 20 18.5V13M18.5 2.5L21.5 5.5L13 14L9.2 14.8L10 11Z',
    '#fff',
  ),
  detailViews: icon('detail_views', eye, '#9ca3af'),
  detailChevron: icon('detail_chevron', chevron, '#9ca3af'),
  detailComment: icon('detail_comment', postIcons.comment.glyph, dark),
  detailShare: icon('detail_share', postIcons.share.glyph, dark),
  timeline: icon(
    'follow_doc_clock',
    'M10 21.5H5.5A2.5 2.5 0 0 1 3 19V5A2.5 2.5 0 0 1 5.5 2.5H15.5A2.5 2.5 0 0 1 18 5V9M7 7.5H14M7 11.5H10.5M17 12a5 5 0 1 0 0 10a5 5 0 0 0 0-10ZM17 14.8V17L18.6 18',
    blue,
  ),
  time: icon('follow_clock', clock, '#86909c'),
  place: icon(
    'follow_pin',
    'M12 22C7 17.5 4.2 13.8 4.2 9.8a7.8 7.8 0 0 1 15.6 0C19.8 13.8 17 17.5 12 22ZM12 7a2.8 2.8 0 1 0 0 5.6A2.8 2.8 0 0 0 12 7Z',
    '#86909c',
  ),
  clip: icon(
    'follow_clip',
    'M21 11.3L12.3 20a5.5 5.5 0 0 1-7.8-7.8L13.2 3.5a3.7 3.7 0 0 1 5.2 5.2L9.8 17.3a1.8 1.8 0 0 1-2.6-2.6L15 7',
    blue,
  ),
  info: icon('supplement_info', `${ring}M12 11V17M12 7.2V7.4`, blue),
  rules: icon('supplement_doc', `${sheet}M8.5 13H15.5M8.5 17H13`, '#86909c'),
  plus: icon('supplement_plus', 'M12 3V21M3 12H21', quiet),
}
