/*
 * Builds the markup of a balloon flight over the coast as a string, 375 by 812 and without an svg
 * root. The balloon, basket, passenger, two small pictures and islands are strings made once at
 * load, while guideShare places them and paints from the sky forward. Balloon, passenger and
 * basket are separate pieces that fit through matching positions around x 187, so moving one means
 * moving all three.
 */
import { n, place } from '../geometry.ts'
import { limb } from '../motifs/limb.ts'
import { monkeyHead } from '../motifs/monkey.ts'
import { palmTree } from '../motifs/palm.ts'
import { boat } from '../motifs/shore.ts'
import { cloud, gradient, gull } from '../motifs/sky.ts'
import { coral, deep, face, fur, furDeep, ink, palm, palmDeep, primary, sand, sky, sun } from '../palette.ts'

/** The balloon's seams run from its crown to its mouth; `side` goes from -1 to 1. */
const seam = (side: number) => `C${n(side * 152)} -112 ${n(side * 146)} 44 ${n(side * 24)} 146`
/**
 * Goes down the from seam, across the mouth and back up the to seam with the same control points
 * in reverse order. Neighbours that share a bound therefore share an edge exactly. With -0.22 and
 * 0.22 the panel is 10.56 wide at the mouth, 0.44 times 24.
 */
const gore = (from: number, to: number, fill: string) =>
  `<path d="M0 -112${seam(from)}H${n(to * 24)}C${n(to * 146)} 44 ${n(to * 152)} -112 0 -112Z" fill="${fill}"/>`

/**
 * The bounds run from -1 to 1 without a gap, so a bound has to change in both panels that share
 * it. The ropes end at 282, which at scale 0.92 and y 206 is about 465, the top of the basket's
 * rim.
 */
const balloon = `
  ${gore(-1, -0.62, '#F2A52B')}${gore(-0.62, -0.22, sun)}${gore(-0.22, 0.22, '#FFF6E4')}${gore(0.22, 0.62, coral)}${gore(0.62, 1, '#E9654A')}
  <path d="M-70 -58C-58 -82 -40 -94 -24 -99" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" opacity=".6"/>
  <path d="M-25 144H25L22 156H-22Z" fill="${deep}"/>
  <path d="M-21 156L-42 282M21 156L42 282M-8 156L-14 282M8 156L14 282" stroke="#FFF1D6" stroke-width="2.5"/>`

/**
 * Painted after the passenger, whose body reaches down to about 481 while the rim starts at 465,
 * so the monkey seems to stand inside.
 */
const basket = `
  <path d="M-40 0H40L33 48Q32 54 26 54H-26Q-32 54 -33 48Z" fill="#C98D5F"/>
  <path d="M-38 14H38M-36 28H36M-34 42H34" stroke="#A96E48" stroke-width="4"/><path d="M-18 4L-15 54M0 4V54M18 4L15 54" stroke="#A96E48" stroke-width="3" opacity=".7"/>
  <rect x="-45" y="-6" width="90" height="13" rx="6.5" fill="#8A5440"/>`

/** The passenger: one hand takes the picture, the other one greets. */
const passenger = `
  ${limb('M22 -14C44 -20 54 -36 60 -54', 12, furDeep)}<circle cx="61" cy="-57" r="8" fill="${face}"/>
  <path d="M-26 20C-28 -16 -16 -32 0 -32C16 -32 28 -16 26 20Z" fill="${primary}"/>
  ${place(0, -58, monkeyHead(), { scale: 0.86, turn: 5 })}
  ${limb('M-22 -14C-44 -6 -60 -14 -66 -30', 12, fur)}
  ${place(-72, -46, `<rect x="-13" y="-24" width="26" height="46" rx="6" fill="${ink}"/><rect x="-10" y="-20" width="20" height="38" rx="3" fill="${sky}"/><circle cx="0" cy="-3" r="6" fill="#fff"/>`, { turn: -14 })}
  <circle cx="-66" cy="-31" r="7.5" fill="${face}"/>`

/**
 * The nested svg gives the scene a window of 60 by 58 and cuts off what reaches beyond it. The
 * shadow is part of the card, so it turns and scales with it.
 */
const print = (x: number, y: number, turn: number, scale: number, scene: string) =>
  place(
    x,
    y,
    `<rect x="-36" y="-40" width="72" height="86" rx="7" fill="${deep}" opacity=".16" transform="translate(3 6)"/><rect x="-36" y="-40" width="72" height="86" rx="7" fill="#fff"/><svg x="-30" y="-34" width="60" height="58" viewBox="0 0 60 58">${scene}</svg><path d="M-28 35H-2" stroke="#D5E3F3" stroke-width="5" stroke-linecap="round"/><path d="M22 40C14 35 13 30 17 28.5C20 27.5 22 30 22 31C22 30 24 27.5 27 28.5C31 30 30 35 22 40Z" fill="${coral}"/>`,
    { turn, scale },
  )

const beachPrint = `<rect width="60" height="58" fill="${sky}"/><circle cx="42" cy="17" r="8" fill="#FFF3D6"/><path d="M0 34Q15 28 30 34T60 34V58H0Z" fill="${primary}"/><path d="M0 48Q22 38 60 50V58H0Z" fill="${sand}"/>${place(14, 50, palmTree({ height: 34, crown: 19, lean: 6 }))}`
/**
 * The sun spans 21 to 47 and the sea, painted later, starts at 36, so 15 of its 26 units stay
 * visible.
 */
const sunsetPrint = `<rect width="60" height="58" fill="#FFB38F"/><circle cx="30" cy="34" r="13" fill="#FFF0C9"/><path d="M0 36H60V58H0Z" fill="#5A86EE"/><path d="M22 42H38M25 47H35" stroke="#FFE7B8" stroke-width="2.5" stroke-linecap="round"/>${boat(44, 38, 0.28)}`

const bubble = (x: number, y: number, scale: number, fill: string, inside: string, flip = false) =>
  place(
    x,
    y,
    `<path d="M-30 -22H30A12 12 0 0 1 42 -10V10A12 12 0 0 1 30 22H-8L-22 34V22H-30A12 12 0 0 1 -42 10V-10A12 12 0 0 1 -30 -22Z" fill="${fill}"/>${inside}`,
    { scale, flip },
  )

const islands = `
  <path d="M-10 560C30 536 70 540 104 556C136 566 120 590 80 592C40 596 0 590 -10 580Z" fill="${sand}"/><path d="M-10 560C26 542 62 544 90 556C110 566 96 578 70 580C36 584 0 580 -10 572Z" fill="${palm}"/><path d="M-10 570C26 556 66 560 96 566C96 576 84 580 70 580C36 584 0 580 -10 574Z" fill="${palmDeep}"/>
  <path d="M262 528C284 514 330 514 352 526C366 538 330 546 300 544C276 544 252 540 262 528Z" fill="${sand}"/><path d="M272 526C290 516 326 516 344 526C350 534 326 538 302 537C282 537 264 534 272 526Z" fill="${palm}"/>`

/** Pictures and greetings that people of the coast share. */
export function guideShare() {
  // The islands' shifts of 26 and -22 add up to 4, while the sea starts at 496 plus 26, which is
  // 522. The white clouds and the mist come last and cover the sea's lower edge at 762.
  return `
    <defs>${gradient('air', [0, '#2A83FA'], [0.32, '#63B6FF'], [0.58, '#C9EAFF'])}${gradient('bay', [0, '#8ACBFF'], [1, '#3C9BFF'])}${gradient('mist', [0, '#fff'], [1, '#EEF7FF'])}</defs>
    <rect width="375" height="812" fill="url(#air)"/>
    ${cloud(58, 148, 0.85, '#fff', 0.85)}${cloud(330, 176, 0.62, '#fff', 0.7)}${gull(62, 216, 0.9)}${gull(88, 202, 0.6)}
    <g transform="translate(0 26)"><rect y="496" width="375" height="240" fill="url(#bay)"/><g transform="translate(0 -22)">${islands}</g>${boat(122, 524, 0.26, '#fff', true)}</g>
    ${place(187, 206, balloon, { scale: 0.92 })}
    ${place(187, 462, passenger, { scale: 0.94 })}${place(187, 471, basket)}
    ${print(58, 330, -11, 0.98, beachPrint)}${print(314, 400, 10, 0.92, sunsetPrint)}
    ${bubble(322, 292, 0.66, '#fff', `<path d="M0 14C-16 4 -18 -6 -10 -10C-4 -12 0 -7 0 -4C0 -7 4 -12 10 -10C18 -6 16 4 0 14Z" fill="${coral}"/>`)}
    ${bubble(52, 462, 0.58, primary, `<g fill="#fff"><circle cx="-16" r="5"/><circle r="5"/><circle cx="16" r="5"/></g>`, true)}
    ${cloud(44, 610, 1.7, '#E3F3FF')}${cloud(330, 600, 1.6, '#E3F3FF')}${cloud(190, 640, 1.9, '#F1F9FF')}${cloud(20, 660, 2, '#fff')}${cloud(352, 656, 2, '#fff')}${cloud(150, 680, 1.5, '#fff')}${cloud(250, 684, 1.6, '#fff')}
    <rect y="680" width="375" height="140" fill="url(#mist)"/>`
}
