/*
 * Builds the markup of a tall coastal scene, 375 by 812, as one string in which a monkey reports
 * into a microphone beside a camera. The two figures are strings made once, when the module loads,
 * and each is drawn around its own origin at ground level so that place can set it down by its
 * feet. The exported function makes the rest on each call and paints from back to front: sky, bay,
 * headland, houses, surf, beach, figures. It returns no svg root, so the caller has to wrap it.
 */
import { place } from '../geometry.ts'
import { limb } from '../motifs/limb.ts'
import { monkeyHead } from '../motifs/monkey.ts'
import { palmTree } from '../motifs/palm.ts'
import { glints, swell } from '../motifs/sea.ts'
import { boat, house, lighthouse, starfish } from '../motifs/shore.ts'
import { cloud, gradient, gull } from '../motifs/sky.ts'
import {
  coral,
  deep,
  face,
  foam,
  fur,
  furDeep,
  ink,
  lagoon,
  palm,
  palmDeep,
  primary,
  sand,
  sky,
  sun,
} from '../palette.ts'

/** The monkey with its microphone; it stands on the origin, 170 high. */
const reporter = `
  ${limb('M-18 -38C-52 -30 -66 -52 -56 -70C-49 -81 -36 -74 -41 -66', 7, furDeep)}
  ${limb('M-11 -34V-6', 16)}${limb('M11 -34V-6', 16, furDeep)}${limb('M-17 -3H-9', 11, face)}${limb('M9 -3H18', 11, face)}
  ${limb('M-18 -74C-40 -78 -50 -92 -56 -110', 12.5)}<circle cx="-57" cy="-113" r="8" fill="${face}"/>
  <path d="M-25 -44C-25 -72 -18 -88 0 -88C18 -88 25 -72 25 -44C25 -26 14 -20 0 -20C-14 -20 -25 -26 -25 -44Z" fill="${fur}"/>
  <path d="M-25 -50C-25 -74 -17 -88 0 -88C17 -88 25 -74 25 -50C18 -46 -18 -46 -25 -50Z" fill="${primary}"/>
  <path d="M-9 -87L0 -70L9 -87Z" fill="${foam}"/>
  ${place(0, -122, monkeyHead(), { scale: 0.9, turn: -4 })}
  ${limb('M19 -72C36 -62 42 -64 42 -78', 12.5, furDeep)}
  <path d="M36 -72L45 -74L42 -98L33 -96Z" fill="${ink}"/><circle cx="36" cy="-103" r="10.5" fill="${coral}"/><path d="M28 -107Q36 -101 45 -107" stroke="#fff" stroke-width="2.5" fill="none" opacity=".7"/>
  <circle cx="42" cy="-78" r="8" fill="${face}"/>`

/** The camera that carries the report; its tripod stands on the origin. */
const camera = `
  <g stroke="${ink}" stroke-width="5" stroke-linecap="round"><path d="M0 -86L-24 0M0 -86L24 0M0 -86L4 -4"/></g>
  <rect x="-30" y="-126" width="62" height="42" rx="9" fill="${ink}"/><rect x="-22" y="-138" width="30" height="10" rx="5" fill="${ink}"/><path d="M-14 -130V-124M0 -130V-124" stroke="${ink}" stroke-width="5"/>
  <path d="M-30 -116L-47 -122V-89L-30 -95Z" fill="${deep}"/>
  <rect x="-19" y="-118" width="42" height="27" rx="4" fill="${sky}"/><path d="M-19 -100Q-8 -106 2 -100T23 -101V-95A4 4 0 0 1 19 -91H-15A4 4 0 0 1 -19 -95Z" fill="${lagoon}"/>${place(2, -103, monkeyHead(), { scale: 0.17 })}
  <circle cx="25" cy="-131" r="4" fill="${coral}"/>`

/** News from the coast, live. */
export function guideReport() {
  // The group's shift of -22 lifts land, sea and figures together, so the bay's top edge at 430
  // shows at 408 and the reporter's feet at 646 show at 624. For the same reason the beach runs to
  // 840: less 22 that is 818, still past the lower edge at 812. The hills end in straight edges
  // between 590 and 600, and the surf and beach painted after them hide those edges. Each ellipse
  // of shadow comes before its figure and lies within two units of its feet, 647 against 646 and
  // 640 against 638, so move both together.
  return `
    <defs>
      ${gradient('air', [0, '#2C86FB'], [0.3, '#6FBDFB'], [0.52, '#D3EEFF'])}
      ${gradient('bay', [0, '#5DB3FF'], [0.55, '#2F8CFB'], [1, '#7FCBFF'])}
      ${gradient('beach', [0, '#FFE7BD'], [0.5, '#FFF4DF'], [1, '#FFFBF2'])}
    </defs>
    <rect width="375" height="812" fill="url(#air)"/>
    <g fill="#fff" opacity=".1"><circle cx="276" cy="222" r="92"/><circle cx="276" cy="222" r="148"/><circle cx="276" cy="222" r="214"/></g>
    ${cloud(78, 196, 1, '#fff', 0.92)}${cloud(190, 124, 0.55, '#fff', 0.6)}${gull(150, 232, 0.9)}${gull(124, 252, 0.6)}
    <g transform="translate(0 -22)">
    <path d="M-20 432C20 398 60 394 92 408C118 384 160 392 190 432Z" fill="#8CCBFF"/>
    <rect y="430" width="375" height="240" fill="url(#bay)"/>
    ${glints(120, 444, 230, 110, 26, '#D8F0FF', 3)}
    ${boat(66, 458, 0.62)}${boat(172, 442, 0.32, '#fff', true)}
    <path d="M160 590C176 520 204 500 214 462C222 418 256 396 300 388C340 382 380 398 400 396V600Z" fill="${palm}"/>
    <path d="M160 590C190 540 216 520 246 482C282 446 340 478 400 440V600Z" fill="${palmDeep}"/>
    <path d="M206 590C236 548 276 556 302 528C334 500 370 520 400 506V600Z" fill="#0B6B5C"/>
    <path d="M270 392C284 406 268 420 258 430" fill="none" stroke="${sand}" stroke-width="6" stroke-linecap="round"/>
    ${place(276, 392, lighthouse())}
    ${house(324, 412, coral, 0.95)}${house(352, 418, sun, 0.85)}${house(236, 436, deep, 0.75)}
    ${place(374, 440, palmTree({ height: 90, lean: -14, crown: 44 }))}
    ${swell(560, '#A9DDFF', { rise: 7, length: 240, shift: 20 })}${swell(574, foam, { rise: 8, length: 250, shift: 60 })}
    ${swell(590, 'url(#beach)', { rise: 8, length: 250, shift: 66, bottom: 840 })}
    <ellipse cx="122" cy="647" rx="50" ry="8" fill="#E9C48E" opacity=".55"/><ellipse cx="290" cy="640" rx="42" ry="7" fill="#E9C48E" opacity=".55"/>
    ${place(122, 646, reporter, { scale: 1.18 })}
    ${place(290, 638, camera, { scale: 1.05 })}
    ${starfish(34, 640, 0.7, 14)}
    </g>`
}
