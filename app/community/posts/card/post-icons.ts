/** An icon of the artwork, and the outline in a box of 24 from which it is drawn. */
export interface PostIcon {
  asset: string
  glyph: string
  color: string
  /**
   * Fills the outline with `color`; otherwise only its stroke is drawn in that colour.
   */
  filled?: boolean
}

/**
 * The shared colour of icons that aren't switched on.
 */
const quiet = '#7a8bae'

/**
 * A closed bubble followed by two open strokes for lines of writing. It has to stay unfilled, or
 * the strokes would disappear in the same colour.
 */
const bubble =
  'M12 2.8C6.6 2.8 2.3 6.5 2.3 11.2C2.3 13.7 3.5 15.9 5.5 17.4L4.8 21.4L9.2 19.3Q10.6 19.6 12 19.6C17.4 19.6 21.7 15.9 21.7 11.2S17.4 2.8 12 2.8ZM8 9.5H16M8 13H13'
/**
 * Serves both `like` and `liked`, so switching changes fill and colour but never the shape. The
 * star does the same for favourites.
 */
const heart =
  'M12 21.2C6 17.4 2 13.6 2 8.8A5.4 5.4 0 0 1 7.4 3.3C9.3 3.3 11 4.3 12 5.9C13 4.3 14.7 3.3 16.6 3.3A5.4 5.4 0 0 1 22 8.8C22 13.6 18 17.4 12 21.2Z'
const star = 'M12 2.3L15.1 8.5L22 9.5L17 14.4L18.2 21.3L12 18L5.8 21.3L7 14.4L2 9.5L8.9 8.5Z'
const arrow = 'M13.5 3.2L22 11.3L13.5 19.4V14.8C8.6 14.8 5.2 16.4 2 20.6C2.6 13.5 6.5 8.6 13.5 7.8Z'

/**
 * `satisfies` checks each entry against `PostIcon` yet keeps the exact keys, so a misspelt icon
 * name fails to compile.
 */
export const postIcons = {
  comment: { asset: 'assets/circle/snapshot/icon_comment.png', glyph: bubble, color: quiet },
  like: { asset: 'assets/circle/snapshot/icon_heart_outline.png', glyph: heart, color: quiet },
  liked: {
    asset: 'assets/circle/snapshot/icon_heart_filled.png',
    glyph: heart,
    color: '#e85d4a',
    filled: true,
  },
  favorite: { asset: 'assets/circle/snapshot/icon_star_outline.png', glyph: star, color: quiet },
  favorited: {
    asset: 'assets/circle/snapshot/icon_star_filled.png',
    glyph: star,
    color: '#f5a623',
    filled: true,
  },
  share: { asset: 'assets/rurirer/share.png', glyph: arrow, color: quiet },
  back: { asset: 'assets/rurirer/detail_back.png', glyph: 'M16 3L7 12L16 21', color: '#1f2937' },
} satisfies Record<string, PostIcon>
