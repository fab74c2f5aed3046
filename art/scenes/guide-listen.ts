/*
 * Draws a tall evening scene, 375 by 812, in which a monkey in a hammock listens to music beside a
 * television on the beach. The constants hold parts made when the module loads, and `guideListen`
 * joins them with shared motifs into one string of SVG. The order of that string is the depth of
 * the scene, from the sky to the starfish. The gradient and clip ids all live in the same drawing,
 * so each has to be unique and match its `url(#…)`.
 */
import { n, place } from '../geometry.ts'
import { limb } from '../motifs/limb.ts'
import { monkeyHead } from '../motifs/monkey.ts'
import { palmTree } from '../motifs/palm.ts'
import { glints, swell } from '../motifs/sea.ts'
import { starfish } from '../motifs/shore.ts'
import { cloud, gradient, gull, sunlight } from '../motifs/sky.ts'
import { coral, deep, face, foam, fur, furDeep, ink, primary, sky, sun } from '../palette.ts'

/**
 * Two joined notes around the foot of the left stem, so `turn` swings them about that point.
 */
const note = (x: number, y: number, scale: number, turn: number, colour = '#fff') =>
  place(
    x,
    y,
    `<path d="M0 0V-26L18 -31V-5" fill="none" stroke="${colour}" stroke-width="4" stroke-linejoin="round" stroke-linecap="round"/><path d="M0 -24L18 -29V-24L0 -19Z" fill="${colour}"/><ellipse cx="-5" cy="1" rx="6.5" ry="5" fill="${colour}"/><ellipse cx="13" cy="-4" rx="6.5" ry="5" fill="${colour}"/>`,
    { scale, turn },
  )

/** Sound on its way: lines that part in the middle and come together again. */
const sound = [-2, -1, 0, 1, 2]
  .map((i) => {
    // Scales a shift by the line's number, from -2 to 2: `part(0.6)` runs from -1.2 to 1.2, which
    // keeps the ends of the lines almost together.
    const part = (by: number) => n(i * by)
    // The middle line, 0, follows the plain numbers and the others move away from it in step:
    // where the two curves meet, x is 196 + 9i, so the lines spread from 178 to 214. The opacity
    // falls from 0.9 in the middle to 0.4 at the outer two. Stroke and `fill="none"` come from the
    // group around them in `guideListen`; without it the curves would be filled.
    return `<path d="M156 392C206 ${n(350 + i * 2)} ${n(226 + i * 7)} ${n(300 + i * 5)} ${n(196 + i * 9)} ${n(250 + i * 3)}S${n(124 + i * 8)} ${n(176 + i * 4)} 214 120" opacity="${n(0.9 - Math.abs(i) * 0.25)}" transform="translate(${part(0.6)} 0)"/>`
  })
  .join('')

/**
 * The lower edge of the hammock, left open on purpose: the far and the near side each add their
 * own upper edge and close it, so they always share this outline.
 */
const cloth = 'M92 470C110 520 142 548 190 550C240 550 272 520 290 466'

/**
 * In two halves, so the monkey can lie between them. The rim of the near half sags to 522 and that
 * of the far one only to 506, which leaves a strip of the inside in view. The stripes overshoot
 * the cloth and are cut to it by the clip path.
 */
const hammock = {
  far: `<path d="M42 446L92 470M344 430L290 466" stroke="#FFF1D6" stroke-width="3.5"/><path d="${cloth}C262 496 236 506 190 506C146 506 118 496 92 470Z" fill="#D9573F"/>`,
  near: `
    <clipPath id="cloth"><path d="${cloth}C268 508 238 522 190 522C144 522 114 508 92 470Z"/></clipPath>
    <g clip-path="url(#cloth)"><rect x="80" y="450" width="230" height="110" fill="${coral}"/><path d="M118 450Q128 510 146 560M160 450Q164 510 172 560M222 450Q218 510 210 560M264 450Q254 510 236 560" stroke="#FFE9D2" stroke-width="9" fill="none"/></g>`,
}

/**
 * The origin lies at the bottom of the set, between its legs, which reach down to 6. Placed at y
 * 622 with a scale of 0.84, they touch the sand at about 627, the middle of the shadow drawn
 * there.
 */
const television = `
  <path d="M-6 -76L-26 -104M4 -76L20 -108" stroke="${ink}" stroke-width="3.5" stroke-linecap="round"/><circle cx="-26" cy="-105" r="4" fill="${coral}"/><circle cx="20" cy="-109" r="4" fill="${coral}"/>
  <path d="M-36 -4L-40 6M36 -4L40 6" stroke="${ink}" stroke-width="6" stroke-linecap="round"/>
  <rect x="-52" y="-78" width="104" height="76" rx="14" fill="${sun}"/><path d="M-52 -18H52V-16A14 14 0 0 1 38 -2H-38A14 14 0 0 1 -52 -16Z" fill="#F09A2E"/>
  <clipPath id="screen"><rect x="-43" y="-69" width="68" height="51" rx="9"/></clipPath>
  <g clip-path="url(#screen)"><rect x="-43" y="-69" width="68" height="51" fill="${sky}"/><circle cx="6" cy="-48" r="9" fill="#FFF3D6"/><path d="M-43 -36Q-30 -62 -12 -52Q-24 -46 -14 -38T25 -36V-18H-43Z" fill="${primary}"/><path d="M-43 -28Q-26 -34 -9 -28T25 -28V-18H-43Z" fill="${deep}"/></g>
  <circle cx="38" cy="-59" r="6" fill="${ink}"/><circle cx="38" cy="-42" r="6" fill="${ink}"/><path d="M33 -29H43M33 -24H43" stroke="${ink}" stroke-width="2.5" stroke-linecap="round"/>`

/**
 * Both palms take these tones, so they stay alike against the evening sky.
 */
const dusk: [string, string, string] = ['#3FB38C', '#17866F', '#0D6660']

/** An evening with television and radio. */
export function guideListen() {
  // The sea begins at y 424 and is drawn after the sun, so it covers whatever part of it lies
  // lower. The sky's last colour is reached at 0.54 × 812, about 438, just behind that horizon.
  // Hammock and monkey sit in one group moved up by 30, so their numbers read 30 lower than they
  // appear; the sound and the palms are outside it. The monkey's head and hanging arm follow the
  // near cloth, to lie over its edge. The shadows of the palms and the television are separate
  // ellipses, so moving one of these means moving its shadow too.
  return `
    <defs>
      ${gradient('air', [0, '#2F6FEA'], [0.2, '#6A9BF6'], [0.38, '#FFB9A0'], [0.54, '#FFDDA8'])}
      ${gradient('bay', [0, '#FFB98A'], [0.3, '#8FA6F0'], [1, '#3F82EE'])}
      ${gradient('beach', [0, '#FFDDB0'], [0.5, '#FFF0DA'], [1, '#FFFAF2'])}
    </defs>
    <rect width="375" height="812" fill="url(#air)"/>
    ${sunlight(206, 398, 58, '#FF8F5E', '#FFF1CF', [1.45, 2.05, 2.8])}
    ${cloud(292, 214, 0.7, '#FFE3D3', 0.8)}${cloud(92, 262, 0.5, '#FFE3D3', 0.65)}${gull(256, 276, 0.8)}${gull(280, 262, 0.55)}
    <rect y="424" width="375" height="200" fill="url(#bay)"/>
    ${glints(206, 434, 130, 110, 26, '#FFE7B8', 5)}
    ${swell(546, '#BCD3FF', { rise: 6, length: 260, shift: 10 })}${swell(558, foam, { rise: 7, length: 270, shift: 50 })}${swell(572, 'url(#beach)', { rise: 7, length: 270, shift: 56 })}
    <g fill="none" stroke="#fff" stroke-width="3.5" stroke-linecap="round">${sound}</g>
    ${note(278, 386, 0.8, 8)}${note(126, 226, 0.85, -10)}${note(234, 140, 0.7, 12)}
    <g fill="#D9A96F" opacity=".5"><ellipse cx="40" cy="606" rx="38" ry="7"/><ellipse cx="340" cy="602" rx="38" ry="7"/><ellipse cx="222" cy="627" rx="62" ry="8"/></g>
    ${place(46, 606, palmTree({ height: 350, lean: -8, crown: 118, tones: dusk, trunk: ['#A8694B', '#7F4A3B'] }))}
    ${place(334, 602, palmTree({ height: 300, lean: 18, crown: 100, tones: dusk, trunk: ['#A8694B', '#7F4A3B'] }))}
    <g transform="translate(0 -30)">
    ${hammock.far}
    ${limb('M214 524C206 560 232 566 240 552C246 540 232 536 232 544', 6.5, furDeep)}
    ${limb('M150 500C190 520 214 504 232 484L254 500', 17)}${limb('M232 506L262 470', 14, furDeep)}${limb('M262 468L268 458', 11, face)}
    ${limb('M246 506L276 478', 14)}${limb('M277 476L283 466', 11, face)}
    <ellipse cx="172" cy="500" rx="34" ry="24" fill="${fur}" transform="rotate(12 172 500)"/>
    ${limb('M148 494C170 506 186 496 190 484', 12, furDeep)}
    ${hammock.near}
    ${place(134, 462, monkeyHead('calm'), { scale: 0.86, turn: -16 })}
    ${limb('M112 500C104 524 100 536 102 552', 12)}<circle cx="102" cy="556" r="7.5" fill="${face}"/>
    </g>
    ${place(222, 622, television, { scale: 0.84 })}
    ${starfish(112, 632, 0.6, 20)}`
}
