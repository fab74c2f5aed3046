/*
 * Builds the lottery's pictures from SVG fragments. Prize drawings are centred on the origin, so
 * one string serves both a large picture with a halo and a small trimmed one. Little factories
 * wrap a fragment in a Picture. Most fragments are put together once as the module loads, while
 * the page header and the titles are built when their draw function is called.
 */
import { place } from '../geometry.ts'
import { line } from '../icons/lines.ts'
import {
  balloon,
  bunting,
  coin,
  confetti,
  cream,
  ferrisWheel,
  present,
  rays,
  red,
  redDeep,
  signWriting,
  star,
  tent,
  times,
} from '../motifs/fairground.ts'
import { palmTree } from '../motifs/palm.ts'
import { swell } from '../motifs/sea.ts'
import { gradient } from '../motifs/sky.ts'
import {
  coral,
  deep,
  fur,
  glow,
  lagoon,
  mist,
  palm,
  palmDeep,
  palmLight,
  primary,
  sand,
  sun,
} from '../palette.ts'
import { box, disc, shape, sparkle } from '../scenes/plaza.ts'
import type { Picture, Pictures } from './picture.ts'

/**
 * Wraps a finished drawing on a 24 by 24 grid. The default density gives 96 dots a side; the icon
 * for the user's prizes passes 9 and gets 216.
 */
export const square = (drawing: string, density = 4): Picture => ({
  width: 24,
  height: 24,
  density,
  draw: () => drawing,
})
/**
 * The first 3 is the stroke width, the second the density, which makes 72 dots a side.
 */
export const chevron = (colour: string) => square(line('M8 3L17 12L8 21', colour, 3), 3)

/**
 * SVG paints in document order, so the layers run from back to front: sky, rays, bunting, far
 * swell, wheel, palm, tents, balloons. The near swell comes last and covers the feet of the palm
 * and the tents, which stand at about 165. The rect finds its gradient by the id dusk, so the two
 * names must stay the same, and the rays share the wheel's centre at 298, 78.
 */
const fair = () => `${gradient('dusk', [0, '#F4553A'], [0.55, '#FF8F4D'], [1, '#FFCF8F'])}
  <rect width="375" height="178" fill="url(#dusk)"/>${rays(298, 78, 340, '#ffffff14')}${confetti(7, 26, [10, 14, 370, 135])}
  ${bunting([44, -3], [236, -3], 13, 12)}${swell(146, '#FFBE7D', { rise: 4, length: 220, bottom: 178 })}
  ${place(298, 78, ferrisWheel())}${place(24, 166, palmTree({ height: 58, crown: 28 }))}
  ${place(100, 164, tent(lagoon), { scale: 0.72 })}${place(206, 166, tent())}
  ${balloon(143, 122, sun, -8, 0.7)}${balloon(157, 116, cream, 8, 0.7)}${balloon(56, 124, red, 4, 0.6)}
  ${swell(165, '#FFEEDD', { rise: 2.5, length: 190, shift: 60, bottom: 180 })}`

/**
 * The larger the letters, the lower they are placed: size 39 gives 31 + 14.04 = 45.04 and size 29
 * gives 41.44, which keeps both titles near the middle of the height.
 */
const title = (words: string, size: number): Picture => ({
  width: 192,
  height: 64,
  // The skew moves a point left by about a tenth of its y, so the letters lean to the right, and
  // the shift of 4 gives some of that back. The sparkle stands outside the group and is not
  // slanted.
  draw: () =>
    `<g transform="translate(4 0) skewX(-6)">${signWriting(words, 104, 31 + size * 0.36, size, redDeep, 'text-anchor="middle"')}</g>${sparkle(186, 8, 1.1, cream)}`,
})

/**
 * Nothing clips the view, so it has to fit 52 by 34 around the origin itself. On the white card of
 * 58.6 by 40.6 that leaves a margin of 3.3 on each side.
 */
const postcard = (view: string) =>
  `${box(-30, -21, 60, 42, 3, '#F0D3B0')}${box(-29.3, -20.3, 58.6, 40.6, 2.5, '#fff')}${view}`
/**
 * The sky box fills the whole view and the sea covers it from y 1 down to 17. The sun ends at
 * -1.5, just above that horizon.
 */
const seaside = `${box(-26, -17, 52, 34, 1, mist)}${disc(14, -7, 5.5, sun)}${box(-26, 1, 52, 16, 0, lagoon)}
  ${shape('M-26 7Q-2 4 14 17H-26Z', sand)}${place(-14, 13, palmTree({ height: 60, crown: 34 }), { scale: 0.34 })}${shape('M12 5V-3L18 5ZM8 6H20L18 9H10Z', '#fff')}`

/** Each around its middle, within 100 by 64. */
const prizes = {
  cultural_gift: `${place(-29, 29, present(palm, palmLight), { scale: 0.52 })}${place(3, 29, present(deep, primary), { scale: 1.12 })}
    ${line('M-16 20q3.5 -4 7 0t6 0M10 20q3.5 -4 7 0t6 0', mist, 1.6)}${sparkle(39, -12, 1.1, sun)}`,
  coconut: `${line('M3 -12L9 -28L21 -30', red, 3.4)}${shape('M-16 -15C-34 2 -24 30 0 30S34 2 16 -15Z', palm)}
    ${shape('M-16 -15C-34 2 -24 30 0 30C-14 22 -17 0 -8 -14Z', palmLight)}<ellipse cy="-15" rx="16.5" ry="6" fill="#F3E2BF"/>
    <ellipse cy="-15" rx="11" ry="3.4" fill="#fff"/>${line('M3.6 -14L9 -28', red, 3.4)}${line('M15 0Q19 10 12 19', palmDeep, 2)}
    ${times(5, (i) => place(24, 21, disc(0, -5.5, 4.4, coral), { turn: i * 72 }))}${disc(24, 21, 3, glow)}`,
  points_coin: `${times(4, (i) => box(6, 22 - i * 8, 34, 7, 3.5, i % 2 ? sun : '#F59A1B'))}${coin(-9, 3, 1.32)}${sparkle(27, -16, 1.2, sun)}`,
  canvas_bag: `${line('M-11 -10C-12 -36 12 -36 11 -10', fur, 3.2)}${shape('M-23 -13H23L27 26Q27 30 23 30H-23Q-27 30 -27 26Z', '#F1D9AE')}
    ${disc(0, 9, 10, coral)}${shape('M-25.2 9Q-19 4 -12.6 9T0 9T12.6 9T25.2 9L27 26Q27 30 23 30H-23Q-27 30 -27 26Z', lagoon)}
    ${line('M-16 19q4 -3.5 8 0t8 0t8 0t8 0', '#fff', 1.8)}${disc(-11, -8, 2, fur)}${disc(11, -8, 2, fur)}`,
  thanks_star: `${place(0, 2, star(sun), { scale: 1.14 })}${line('M-11 1q3 -4.5 6 0M5 1q3 -4.5 6 0M-5 8Q0 14 5 8', '#7A2E1C', 2.1)}
    ${disc(-13, 7.5, 3.2, coral)}${disc(13, 7.5, 3.2, coral)}${sparkle(32, -20, 1, coral)}${sparkle(-34, 16, 0.8, sun)}`,
  postcards: `${place(-13, -3, postcard(box(-26, -17, 52, 34, 1, coral) + disc(-12, -4, 7, glow)), { turn: -14 })}${place(11, 5, postcard(seaside), { turn: 7 })}`,
  coupon: place(
    0,
    2,
    `${shape('M-35 -21H35Q39 -21 39 -17V-6A6 6 0 0 0 39 6V17Q39 21 35 21H-35Q-39 21 -39 17V6A6 6 0 0 0 -39 -6V-17Q-39 -21 -35 -21Z', red)}
    ${box(-29, -14, 38, 28, 3, cream)}${disc(1, -7, 3.5, sun)}${shape('M-27 12L-16 -7L-5 12Z', palm)}${shape('M-13 12L-3 -1L7 12Z', palmLight)}
    ${times(6, (i) => box(14, -18 + i * 6.5, 1.6, 3.5, 0.8, glow))}${place(24.5, 0, star(glow), { scale: 0.24 })}`,
    { turn: -8 },
  ),
}

/**
 * The outer disc has radius 72 around 75, which leaves 3 units to the edge. The pale disc is
 * painted last and hides the middle of the rays, so the prize gets a calm ground.
 */
const halo = `${disc(75, 75, 72, '#FFE3A34d')}${rays(75, 75, 71, '#FFD27A59')}${disc(75, 75, 48, '#FFF3D6')}`
/**
 * Whatever is passed as more lies over the halo but under the prize, so the winner's confetti
 * can't cover the postcards.
 */
const shown = (drawing: string, more = ''): Picture => ({
  width: 150,
  height: 150,
  // A prize of at most 100 by 64 grows to 150 by 96 here and just fits the width; a wider drawing
  // would be cut off.
  draw: () => halo + more + place(75, 75, drawing, { scale: 1.5 }),
})

/**
 * Both confetti icons use this string, the right one flipped from x 24, so a change here shows on
 * both sides.
 */
const burst = `${line('M21 19Q17 12 9 13', sun, 2.2)}${line('M21 12Q20 6 15 3', coral, 2.2)}${disc(4, 11, 2, lagoon)}
  ${place(11, 20, box(-3, -1.3, 6, 2.6, 1, palmLight), { turn: 15 })}${sparkle(8, 4.5, 0.8, red)}`

const sized = (width: number, height: number, drawing: string): Picture => ({
  width,
  height,
  draw: () => drawing,
})

/**
 * Each key of prizes becomes part of two file names: coupon gives prize_coupon.png under prizes
 * and under trimmed, so renaming a key renames both. The trimmed one is placed at 50, 32, the
 * middle of 100 by 64. Two button backgrounds define a gradient with the id hot but different
 * colours, so their drawings can't share one SVG document.
 */
export const lotteryPictures: Pictures = {
  'assets/lottery/images/lottery_header.png': { width: 375, height: 178, draw: fair },
  'assets/lottery/images/lottery_hero_title.png': title('幸运抽奖', 39),
  'assets/lottery/images/lottery_hero_title_en.png': title('Lucky Draw', 29),
  ...Object.fromEntries(
    Object.entries(prizes).flatMap(([name, drawing]) => [
      [`assets/lottery/prizes/prize_${name}.png`, shown(drawing)],
      [`assets/lottery/trimmed/prize_${name}.png`, sized(100, 64, place(50, 32, drawing))],
    ]),
  ),
  'assets/lottery/prizes/decoration_gifts.png': sized(
    98,
    76,
    `${balloon(80, 17, sun, 10, 0.9)}${place(54, 74, present(), { scale: 1.08 })}${place(21, 74, present(primary, lagoon), { scale: 0.56 })}
    ${coin(82, 64, 0.5)}${sparkle(19, 28, 1, sun)}`,
  ),
  'assets/lottery/trimmed/button_draw_bg.png': sized(
    102,
    88,
    `${gradient('hot', [0, '#FFAE34'], [1, '#F65A1E'])}${box(2, 4, 98, 83, 14, '#A81C12')}${box(2, 1, 98, 83, 14, glow)}
    ${box(5, 4, 92, 77, 11, 'url(#hot)')}${line('M11 20Q11 10 21 10', '#ffffff99', 2.5)}`,
  ),
  'assets/lottery/overlays/selection_frame.png': sized(
    101,
    87,
    `<rect x="3" y="3" width="95" height="81" rx="11" fill="#FFD83D38" stroke="#FFD83D" stroke-width="6"/>
    <rect x="3" y="3" width="95" height="81" rx="11" fill="none" stroke="#fff" stroke-width="1.8"/>`,
  ),
  'assets/lottery/icons/ic_chevron_red.png': chevron(red),
  'assets/lottery/icons/ic_current_points.png': square(coin(12, 12, 0.58)),
  'assets/lottery/icons/ic_rules.png': square(
    box(2.5, 1, 19, 22, 4, red) + line('M7.5 7.5H16.5M7.5 12H16.5M7.5 16.5H13', cream, 2),
  ),
  'assets/lottery/icons/ic_my_prizes.png': square(place(12, 23.5, present(), { scale: 0.44 }), 9),
  'assets/winning_popup/icons/ic_close_gray.png': square(line('M5 5L19 19M19 5L5 19', '#A8A29E', 2.2)),
  'assets/winning_popup/icons/confetti_left.png': square(burst),
  'assets/winning_popup/icons/confetti_right.png': square(place(24, 0, burst, { flip: true })),
  'assets/winning_popup/images/prize_postcards_winner.png': shown(
    prizes.postcards,
    confetti(3, 22, [8, 8, 142, 142]),
  ),
  'assets/winning_popup/images/button_view_prize_bg.png': sized(
    275,
    48,
    `${gradient('hot', [0, '#FF8F3D'], [1, red])}${box(0, 0, 275, 48, 24, 'url(#hot)')}${line('M11 21Q13 9 27 8', '#ffffff80', 2.5)}`,
  ),
}
