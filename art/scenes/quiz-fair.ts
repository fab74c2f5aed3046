/*
 * Paints two fairgrounds by the sea as markup, 375 wide and without an svg root: quizFair, 260
 * high, and surveyFair, 280 high. Both put together wheel, tent and pennants from the same
 * builders; wheel and tent are drawn around an origin so that place can scale them and set them
 * down. Layers of water fill down to a given bottom and cover what came before, so the order of
 * the pieces matters.
 */
import { n, place } from '../geometry.ts'
import { line } from '../icons/lines.ts'
import { limb } from '../motifs/limb.ts'
import { monkeyHead } from '../motifs/monkey.ts'
import { glints, swell } from '../motifs/sea.ts'
import { boat, starfish } from '../motifs/shore.ts'
import { cloud, gradient, gull, sunlight } from '../motifs/sky.ts'
import {
  coral,
  deep,
  face,
  foam,
  fur,
  glow,
  ink,
  lagoon,
  mist,
  palm,
  palmDeep,
  palmLight,
  primary,
  sand,
  sun,
} from '../palette.ts'
import { box, disc, shape, sparkle, surveyFigure } from './plaza.ts'

// The fairground by the sea above quizzes and surveys, 375 wide.

const gay = [coral, sun, '#fff', palmLight]
const times = (count: number, draw: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('')

/**
 * Letter spacing is added after the last letter too, which moves centred text to the left by half
 * of it; the shift puts it back, 3.5 at spacing 7. The words go into the markup as they are, so
 * ampersands and angle brackets have to arrive escaped.
 */
export const lettering = (words: string, x: number, y: number, size: number, fill: string, spacing = 0) =>
  `<text x="${x + spacing / 2}" y="${y}" font-size="${size}" fill="${fill}" letter-spacing="${spacing}" text-anchor="middle" font-family="'Noto Sans CJK SC',sans-serif" font-weight="800">${words}</text>`

/** A string of pennants that sags between two points. */
function bunting([x1, y1]: number[], [x2, y2]: number[], sag: number, count: number) {
  // A parabola: 4t(1-t) is 1 at the middle, so the string hangs exactly sag below the straight
  // line there, at 15 for ends at -4 and -2 with sag 18.
  const at = (t: number) => [x1! + (x2! - x1!) * t, y1! + (y2! - y1!) * t + sag * 4 * t * (1 - t)] as const
  const pennants = times(count, (i) => {
    // The second point lies a hundredth of a step ahead and gives the slope by which the pennant
    // turns.
    const [[x, y], [nextX, nextY]] = [at((i + 0.5) / count), at((i + 0.51) / count)]
    const turn = (Math.atan2(nextY - y, nextX - x) * 180) / Math.PI
    return place(x, y, shape('M-7 0H7L0 15Z', gay[i % gay.length]!), { turn })
  })
  // A quadratic curve reaches half way to its control point, so twice the sag here gives the same
  // curve as the parabola, and the pennants hang on the line.
  return (
    pennants + line(`M${x1} ${y1}Q${(x1! + x2!) / 2} ${(y1! + y2!) / 2 + sag * 2} ${x2} ${y2}`, '#fff', 1.2)
  )
}

/** It turns around the origin, 60 wide to each side, and stands 84 below it. */
function bigWheel(frame: string) {
  // Ten points, 36 degrees apart; the 0.3 radians bring point 2 almost to the bottom and point 7
  // almost to the top.
  const rim = (i: number) =>
    [60 * Math.cos((i * Math.PI) / 5 + 0.3), 60 * Math.sin((i * Math.PI) / 5 + 0.3)] as const
  // The cabin's place on the rim changes but it gets no turn, so it hangs upright.
  const cabin = (i: number) =>
    place(...rim(i), box(-7, 0, 14, 14, 5, [coral, sun][i % 2]!) + box(-4, 3, 8, 4, 1.5, foam))
  return `<g fill="none" stroke="${frame}"><circle r="60" stroke-width="3"/><circle r="36" stroke-width="1.5"/></g>
    ${line(
      times(10, (i) => `M0 0L${rim(i).map(n).join(' ')}`),
      frame,
      1.3,
    )}${line('M-28 84L0 0L28 84', frame, 4.5)}
    ${times(10, cabin)}${disc(0, 0, 8, sun)}${disc(0, 0, 3, '#fff')}`
}

/** A striped tent that stands on the origin, 80 wide. */
function tent() {
  const stripe = (i: number) => {
    const [x, fill] = [-40 + i * 16, i % 2 ? '#fff' : coral]
    // Both sides use 0.4 of their foot as control point, so a stripe's right side is the next
    // one's left side and no gap opens.
    return shape(`M0 -66Q${x * 0.4} -44 ${x} -34a8 7 0 0 0 16 0Q${(x + 16) * 0.4} -44 0 -66Z`, fill)
  }
  return `${box(-35, -34, 70, 34, 0, sand)}${times(3, (i) => box(-35 + i * 28, -34, 14, 34, 0, '#FFC2A8'))}
    ${shape('M0 -30Q-3 -10 -14 0H14Q3 -10 0 -30Z', ink)}${line('M0 -64V-80', '#fff', 1.6)}${shape('M0 -81L14 -76L0 -71Z', sun)}${times(5, stripe)}`
}

const balloon = (x: number, y: number, turn: number, fill: string, letter: string) =>
  place(
    x,
    y,
    `${line('M0 20Q-4 32 0 42T0 60', '#fff', 1)}<ellipse rx="15" ry="18" fill="${fill}"/>${shape('M0 16L4 22H-4Z', fill)}
    ${line('M-10 -6Q-9 -12 -4 -14', '#ffffff99', 2)}${lettering(letter, 0, 7, 18, '#fff')}`,
    { turn },
  )

function marquee() {
  const bulbs =
    times(9, (i) => disc(-56 + i * 14, -34, 2.6, '#fff') + disc(-56 + i * 14, 34, 2.6, '#fff')) +
    times(4, (i) => disc(-65, -21 + i * 14, 2.6, '#fff') + disc(65, -21 + i * 14, 2.6, '#fff'))
  return `${box(-42, 30, 6, 80, 0, deep)}${box(36, 30, 6, 80, 0, deep)}${box(-72, -37, 144, 82, 18, '#E8961C')}${box(-72, -41, 144, 82, 18, sun)}
    ${box(-58, -27, 116, 54, 9, deep)}${bulbs}${lettering('答题', 0, 8, 31, '#fff', 7)}${lettering('QUIZ', 0, 21.5, 9.5, glow, 6)}`
}

/** The station's monkey behind a buzzer, with its hand up; it stands on the origin. */
function contestant() {
  // Drawn in the head's coordinates and placed with it, so it follows the head's scale and turn.
  const cap = `${shape('M-24 -44V-58H24V-44Q0 -35 -24 -44Z', '#0C2447')}${shape('M0 -78L48 -61L0 -46L-48 -61Z', ink)}
    ${line('M0 -62L-37 -56V-40', sun, 2.6)}${disc(-37, -37, 4.5, sun)}`
  // The raised arm lies behind the body, the desk hides the body's lower end, and the other hand
  // comes after the desk to rest on it.
  return `${limb('M12 -58Q42 -62 46 -92', 10)}${disc(46, -96, 7.5, face)}<ellipse cy="-48" rx="21" ry="24" fill="${fur}"/>
    ${place(-2, -88, monkeyHead('wink') + cap, { scale: 0.62, turn: -7 })}
    ${shape('M-36 -36H36L30 6H-30Z', primary)}${box(-42, -42, 84, 9, 4, '#fff')}${shape('M14 -42a10 9 0 0 1 20 0Z', coral)}
    ${disc(-22, -43, 6.5, face)}${disc(0, -16, 12, sun)}${lettering('?', 0, -9.5, 18, '#fff')}`
}

/** Its foot is the page's own colour, on which the points stand. */
export function quizFair() {
  const rays = times(12, (i) => place(170, 170, shape('M0 0L-42 -330H42Z', '#ffffff14'), { turn: i * 30 }))
  const water = (y: number, fill: string, shift: number) => swell(y, fill, { shift, rise: 4, bottom: 260 })
  // The foreground swell comes last, at 201, to cover the foot of the contestant's desk and the
  // ends of the marquee's posts, which reach about 206.
  return `${gradient('air', [0, primary], [0.7, '#8ED0FF'])}<rect width="375" height="260" fill="url(#air)"/>${rays}
    ${cloud(24, 146, 0.7, '#fff', 0.55)}${cloud(222, 58, 0.45, '#fff', 0.5)}${place(324, 106, bigWheel('#fff'), { scale: 0.92 })}
    ${water(172, lagoon, 20)}${boat(122, 172, 0.4)}${water(188, mist, 70)}${place(32, 196, tent(), { scale: 0.8 })}
    ${bunting([50, -4], [215, -2], 18, 9)}${bunting([215, -2], [385, 4], 16, 9)}
    ${place(126, 96, marquee(), { turn: -4 })}${balloon(22, 106, -10, coral, 'A')}${balloon(328, 150, 6, palm, 'B')}${balloon(356, 138, 14, coral, 'C')}
    ${place(252, 200, contestant())}${sparkle(208, 76, 1.3, glow)}${sparkle(62, 42, 1, '#fff')}${sparkle(268, 44, 0.9, '#fff')}
    ${swell(201, '#F2F7FE', { shift: 40, rise: 4, length: 190, bottom: 260 })}`
}

/** The left half of its sky is kept clear for a title. `shore` is where the page's own colour begins. */
export function surveyFair(shore: number) {
  const water = (y: number, fill: string, shift: number) => swell(y, fill, { shift, rise: 3, bottom: 280 })
  const ballooning = `${shape('M0 -24C26 -24 26 4 7 20H-7C-26 4 -26 -24 0 -24Z', coral)}${shape('M0 -24C11 -22 11 4 3 20H-3C-11 4 -11 -22 0 -24Z', '#fff')}
    ${line('M-6 20L-4 27M6 20L4 27', palmDeep, 1)}${box(-5, 26, 10, 7, 2, sun)}`
  // Everything here is measured from the shore at 0, with negative y above it, and this group
  // alone moves with shore; sky and pennants stay put. The survey figure is 88 times 1.55, about
  // 136 high, so from -148 it stands near -12, level with the tent.
  const foot = `${place(344, -122, bigWheel(palmLight), { scale: 0.76 })}${shape('M200 -44Q260 -92 310 -66T390 -72V-40H200Z', palmLight)}
    ${water(-46, '#7FD6D0', 10)}${glints(110, -38, 130, 16, 7, '#ffffffb0')}${boat(172, -32, 0.42)}${boat(58, -30, 0.28, glow, true)}
    ${water(-20, '#fff', 50)}${water(-16, sand, 56)}${shape('M190 -12Q270 -50 390 -44V0H190Z', sand)}
    ${place(222, -148, surveyFigure(), { scale: 1.55 })}${place(346, -12, tent(), { scale: 0.56 })}${starfish(208, -12, 0.45, 14)}
    ${swell(-2, '#F3FAF8', { shift: 90, rise: 3, length: 200, bottom: 80 })}`
  return `${gradient('air', [0, '#8FDDC4'], [0.35, '#D7F3EE'], [0.8, '#F4FCF2'])}<rect width="375" height="280" fill="url(#air)"/>
    ${sunlight(292, 50, 14, glow, '#fff')}${cloud(112, 40, 0.42, '#fff', 0.8)}${gull(160, 30, 0.6)}${place(226, 40, ballooning, { scale: 0.8, turn: 6 })}
    ${place(0, shore, foot)}${bunting([262, -4], [385, 16], 12, 7)}`
}
