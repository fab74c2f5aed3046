/*
 * Draws the goods and icons of the order and coupon pages. Each of the goods is built from smaller
 * drawings made around their own origin, which `place` then moves, turns or scales, and `product`
 * sets the result on a table before a wall. These strings are put together once, when the module
 * loads; `draw` only returns them or wraps them in their background. Within a string, what comes
 * later covers what came before, so the order of the parts is their depth.
 */
import { place } from '../geometry.ts'
import { back, line } from '../icons/lines.ts'
import { palmTree } from '../motifs/palm.ts'
import { cloud, gull } from '../motifs/sky.ts'
import {
  coral,
  foam,
  fur,
  furDeep,
  glow,
  ink,
  lagoon,
  mist,
  palm,
  palmDeep,
  primary,
  sand,
  sky,
  sun,
} from '../palette.ts'
import type { Pictures } from './picture.ts'

/**
 * At density 6 these icons come out 144 pixels wide, twice what the renderer's default would give.
 */
const icon = (drawing: string) => ({ width: 24, height: 24, density: 6, draw: () => drawing })

/** A product on a table, before a wall. */
const product = (wall: string, table: string, drawing: string) => ({
  width: 120,
  height: 120,
  // The shadow lies at y 105 on a table that begins at 96, so goods should stand close to 105: the
  // bag's bottom edge is at 101 + 4 = 105. Anything that ends much higher seems to float.
  draw: () =>
    `<path d="M0 0H120V120H0Z" fill="${wall}"/><circle cx="60" cy="58" r="47" fill="#fff" opacity=".4"/>
    <path d="M0 96H120V120H0Z" fill="${table}"/><ellipse cx="60" cy="105" rx="42" ry="4" fill="${ink}" opacity=".12"/>${drawing}`,
})

/**
 * One curve 7 wide, then `count` more. Each `t` mirrors the bend before it, so crests and troughs
 * take turns. With a count of 5 there are six bends, 42 wide in all: from x 39 to 81.
 */
const waves = (x: number, y: number, count: number, colour: string) =>
  line(`M${x} ${y}q3.5-4 7 0${'t7 0'.repeat(count)}`, colour, 2.4)

/**
 * One handle is drawn before the body and the other after it, so the bag hangs between the two.
 */
const bag = `${line('M47 46C45 14 75 14 73 46', '#D9BE94', 4)}
  <path d="M31 42H89L92 101a4 4 0 0 1-4 4H32a4 4 0 0 1-4-4Z" fill="#FFF8EA"/><path d="M31 42H89L89.3 48H30.7Z" fill="${sand}"/>
  ${line('M45 48C42 8 78 8 75 48', '#EDD5AE', 4)}<circle cx="69" cy="73" r="10" fill="${sun}"/>
  ${place(49, 86, palmTree(), { scale: 0.17 })}${waves(39, 87, 5, lagoon)}${waves(39, 94, 5, primary)}`

/**
 * Drawn around 0, 0, so that `turn` spins the bean on the spot instead of swinging it across the
 * table.
 */
const bean = (x: number, y: number, turn: number) =>
  place(
    x,
    y,
    `<ellipse rx="4.5" ry="3.2" fill="${furDeep}"/>${line('M-3.5 0q2-1.5 3.5 0t3.5 0', glow, 0.7)}`,
    { turn },
  )

/**
 * The origin is the middle of the bottom edge and all else goes up from there, to -74. The place
 * given to a pouch is thus where it stands, and scaling keeps it standing there.
 */
const pouch = (colour: string, seam: string) =>
  `<path d="M-20-70H20L23-4a4 4 0 0 1-4 4H-19a4 4 0 0 1-4-4Z" fill="${colour}"/><rect x="-21" y="-74" width="42" height="8" rx="2" fill="${seam}"/>
  <rect x="-14" y="-54" width="28" height="38" rx="4" fill="#FFF8EA"/><circle cx="5" cy="-45" r="4" fill="${sun}"/>
  <path d="M-11-31L-4-44L1-36L4-39L11-31Z" fill="${palm}"/>${line('M-8-26H8M-5-21.5H5', fur, 1.5)}`

/**
 * The coral pouch is smaller, stands higher up at y 98 and is drawn first, so it looks further
 * away than the one at 104. The cup and the beans follow, in front of both.
 */
const coffee = `${place(71, 98, pouch(coral, '#E5624A'), { scale: 0.92 })}${place(42, 104, pouch(palm, palmDeep))}
  <path d="M68 88a17 18 0 0 0 34 0Z" fill="${fur}"/><ellipse cx="85" cy="88" rx="17" ry="5.5" fill="#fff"/><ellipse cx="85" cy="88.5" rx="13" ry="3.5" fill="${furDeep}"/>
  ${bean(58, 110, -20)}${bean(69, 112, 25)}${bean(20, 110, 15)}`

/**
 * The card reaches from -40 to 40 and from -28 to 28. Its scene has to stay within 36 and 24 to
 * leave a white border of 4; nothing clips it.
 */
const card = (scene: string) => `<rect x="-40" y="-28" width="80" height="56" rx="2.5" fill="#fff"/>${scene}`

const sunset = card(
  `<path d="M-36-24H36V24H-36Z" fill="${coral}"/><circle cx="10" cy="-6" r="11" fill="${glow}"/><path d="M-36-2H36V24H-36Z" fill="${primary}"/>`,
)

const lighthouse = card(
  `<path d="M-36-24H36V24H-36Z" fill="${sky}"/>${cloud(-18, -12, 0.22)}${gull(0, -14, 0.35)}<path d="M-36 8H36V24H-36Z" fill="${primary}"/>
  <path d="M2 24Q8 11 20 12T36 14V24Z" fill="${palm}"/><path d="M14 14L16-10H22L24 14Z" fill="${foam}"/><path d="M15.5-4H22.5L23 1H15ZM14.6 6H23.4L23.7 10H14.3Z" fill="${coral}"/>
  <path d="M16-15H22V-10H16Z" fill="${sun}"/><path d="M14.5-15L19-20L23.5-15Z" fill="${coral}"/>${line('M-29 15h9M-15 19h7', mist, 1.4)}`,
)

const postcards = `${place(56, 47, sunset, { turn: -13 })}${place(63, 74, lighthouse, { turn: 5 })}`

/**
 * The order and coupon pages share this icon and the arrow, so a change to either shows on both.
 */
const chevron = icon(line('M8.5 4.5L16 12L8.5 19.5', '#98A2B3', 2.4))
const arrow = icon(line(back, '#1D2129', 2))
const onStub = (path: string) => icon(line(path, sky, 1.4))

export const shopPictures: Pictures = {
  'assets/mine/order/bag.jpg': product(mist, sky, bag),
  'assets/mine/order/coffee.jpg': product(sand, '#F2CF9B', coffee),
  'assets/mine/order/postcard.jpg': product('#D5F1E4', '#A6DFC5', postcards),
  'assets/mine/order/back.png': arrow,
  'assets/mine/order/chevron.png': chevron,
  'assets/mine/order/search.png': icon(line('M10.5 3a7.5 7.5 0 1 0 .01 0M16 16L21 21', '#98A2B3', 2)),
  'assets/mine/order/shop.png': icon(
    line(
      'M5 3.5H19L21 8.5a3 3 0 0 1-6 0a3 3 0 0 1-6 0a3 3 0 0 1-6 0ZM4.5 12V20.5H19.5V12M9.5 20.5V15.5H14.5V20.5',
      '#1D2129',
    ),
  ),
  'assets/mine/icon_order.png': icon(
    line(
      'M6.5 2.5H17.5A2.5 2.5 0 0 1 20 5V21.5L16 19.5L12 21.5L8 19.5L4 21.5V5A2.5 2.5 0 0 1 6.5 2.5ZM8.5 8.5H15.5M8.5 13H13',
      primary,
      1.5,
    ),
  ),
  'assets/mine/coupon/back.png': arrow,
  'assets/mine/coupon/chevron.png': chevron,
  'assets/mine/coupon/doc.png': icon(
    line(
      'M6.5 2.5H14L20 8.5V19.5A2 2 0 0 1 18 21.5H6A2 2 0 0 1 4 19.5V5A2.5 2.5 0 0 1 6.5 2.5ZM8.5 12H15.5M8.5 16.5H13',
      '#1677FF',
    ),
  ),
  'assets/mine/coupon/bag.png': onStub(
    'M5 7.5H19L20.2 19.5A1.8 1.8 0 0 1 18.4 21.5H5.6A1.8 1.8 0 0 1 3.8 19.5ZM8.5 10.5V6a3.5 3.5 0 0 1 7 0V10.5',
  ),
  'assets/mine/coupon/gift.png': onStub(
    'M3 8H21V12H3ZM4.5 12V20A1.5 1.5 0 0 0 6 21.5H18A1.5 1.5 0 0 0 19.5 20V12M12 8V21.5M12 8C10 0 4 3 7.5 6.7Q9 8 12 8C14 0 20 3 16.5 6.7Q15 8 12 8',
  ),
  'assets/mine/coupon/tag.png': onStub(
    'M3 4.5A1.5 1.5 0 0 1 4.5 3H11.5L21 12.5a1.8 1.8 0 0 1 0 2.5L15 21a1.8 1.8 0 0 1-2.5 0L3 11.5ZM8 6.5a1.5 1.5 0 1 0 .01 0',
  ),
}
