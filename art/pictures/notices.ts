/*
 * Draws small line icons and two round sender signs, each stored as a draw function under its file
 * path. An icon's own strokes are appended to a shared outline, and filled parts go to line as its
 * fourth argument.
 */
import { back, line } from '../icons/lines.ts'
import { primary, sky, sun } from '../palette.ts'
import type { Pictures } from './picture.ts'

const icon = { width: 24, height: 24 }
const blue = '#1677FF'
const grey = '#858AA0'

/**
 * The circle is closed, so a string that starts with M can be joined to it, as the hands of the
 * clock are.
 */
const ring = 'M12 3a9 9 0 1 0 0 18a9 9 0 0 0 0-18Z'
const calendar =
  'M6 5H18A2.5 2.5 0 0 1 20.5 7.5V18A2.5 2.5 0 0 1 18 20.5H6A2.5 2.5 0 0 1 3.5 18V7.5A2.5 2.5 0 0 1 6 5ZM8 3V7M16 3V7'
/**
 * The stroke has the colour of the fill and round joins, which softens the corners and adds 0.6 on
 * every side.
 */
const triangle = (colour: string) =>
  `<path d="M10.3 9L15 12L10.3 15Z" fill="${colour}" stroke="${colour}" stroke-width="1.2" stroke-linejoin="round"/>`

/** A sender's sign on its disc. */
const sender = (disc: string, sign: string) => ({
  width: 40,
  height: 40,
  // The sign follows the disc in the string, so it is painted on top.
  draw: () => `<circle cx="20" cy="20" r="20" fill="${disc}"/>${sign}`,
})

/** The reservations and the messages of the user centre. */
export const noticePictures: Pictures = {
  'assets/mine/appointments/icon_clock.png': { ...icon, draw: () => line(`${ring}M12 7.5V12L15 14`, grey) },
  'assets/mine/appointments/icon_play.png': { ...icon, draw: () => line(ring, blue, 1.8, triangle(blue)) },
  'assets/mine/appointments/icon_calendar.png': {
    ...icon,
    // The tick joins the calendar's path and so shares its colour and stroke width.
    draw: () => line(`${calendar}M8.5 13.3L11 15.8L15.5 11.2`, blue),
  },
  'assets/mine/appointments/icon_replay.png': {
    ...icon,
    // The arc runs most of the way round and stops short at the left, where the corner from 3.6,
    // 3.6 to 8, 8 forms the arrowhead.
    draw: () => line('M3.3 14.3A9 9 0 1 0 4.2 7.5M3.6 3.6V8H8', grey, 1.8, triangle(grey)),
  },
  'assets/mine/messages/ic_back.svg': { ...icon, draw: () => line(back, '#1D2129', 2) },
  'assets/mine/messages/ic_system_message.svg': sender(
    '#E8F2FF',
    `<path d="M20 10a1.5 1.5 0 0 1 1.5 1.5v.2a6.5 6.5 0 0 1 5 6.3v3.8l1.6 2.5a1 1 0 0 1-.8 1.5H12.7a1 1 0 0 1-.8-1.5l1.6-2.5V18a6.5 6.5 0 0 1 5-6.3v-.2A1.5 1.5 0 0 1 20 10Z" fill="${primary}"/><path d="M17.2 27.2h5.6a2.8 2.8 0 0 1-5.6 0Z" fill="${sky}"/>`,
  ),
  'assets/mine/messages/ic_user_message.svg': sender(
    '#FFF4DE',
    `<path d="M15 12H25a4.5 4.5 0 0 1 4.5 4.5v5.5a4.5 4.5 0 0 1-4.5 4.5H20.5L16 30V26.5H15A4.5 4.5 0 0 1 10.5 22V16.5A4.5 4.5 0 0 1 15 12Z" fill="${sun}"/>${line('M15.5 17.3H24.5M15.5 21.3H21', '#fff')}`,
  ),
}
