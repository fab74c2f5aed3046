/*
 * Turns a table of ready drawings into the icons of the article page. The strings are made at
 * load, and the key of each becomes its file name.
 */
import { back, line, message } from '../icons/lines.ts'
import { shareGlyphs } from '../icons/share.ts'
import type { Pictures } from './picture.ts'

const dark = '#1D2129'
const star = 'M12 3L14.8 8.8L21.2 9.7L16.6 14.2L17.7 20.6L12 17.6L6.3 20.6L7.4 14.2L2.8 9.7L9.2 8.8Z'
const arrow = 'M13.5 3.8L21 11L13.5 18.2V14.2C8.5 14.2 5.5 16.2 3 19.8C3 12.5 6.5 8.2 13.5 7.8Z'
/**
 * Painted as a filled shape, unlike the star and the arrow, which are passed to `line` as
 * outlines.
 */
const heart = 'M12 21C5.5 16.5 2 13 2 8.8A5.3 5.3 0 0 1 12 6.3A5.3 5.3 0 0 1 22 8.8C22 13 18.5 16.5 12 21Z'

/** Each keeps the margin in its box of 24 that the page enlarges away. */
const icons = {
  back: line(back, dark, 1.8),
  comment: line(`${message}M8 9.3H16M8 12.8H13`, dark, 1.6),
  favorite: line(star, dark, 1.6),
  share: line(arrow, dark, 1.6),
  like_heart: `<path d="${heart}" fill="${dark}"/>`,
  share_poster: shareGlyphs.share_poster!,
  share_wechat: shareGlyphs.share_wechat!,
  share_moments: shareGlyphs.share_moments!,
  share_weibo: shareGlyphs.share_weibo!,
}

/**
 * A box of 24 at density 4 gives files 96 pixels wide. A new entry in `icons` needs no change
 * here.
 */
export const articlePictures: Pictures = Object.fromEntries(
  Object.entries(icons).map(([name, drawing]) => [
    `assets/images/article_detail/${name}.png`,
    { width: 24, height: 24, density: 4, draw: () => drawing },
  ]),
)
