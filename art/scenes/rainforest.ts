/*
 * Builds five upright rainforest pictures as strings of SVG markup. A scene function defines its
 * gradients first, then joins motifs with paths of its own; later markup covers earlier, so the
 * order inside a template is the order of depth. The same foreground leaves come last in all five.
 * Each scene names its sky gradient `air` but gives it other stops, so a fragment needs an id
 * scope to itself. The export holds the functions uncalled, in two orders.
 */
import { curve, dice, n, place, type Point } from '../geometry.ts'
import { limb } from '../motifs/limb.ts'
import { blade, broadLeaf, canopy, creepers, giant } from '../motifs/jungle.ts'
import { monkeyHead } from '../motifs/monkey.ts'
import { cloud, gradient, gull, sunlight } from '../motifs/sky.ts'
import { coral, face, foam, furDeep, ink, palm, palmDeep, palmLight, primary, sky, sun } from '../palette.ts'

/** Every card is 360 × 480; the home page shows its middle, so the subject stays between 110 and 300. */
const night = '#0B5A55'
/**
 * The leaves are rooted at or below the lower edge, so they must come last to cover the ends of
 * whatever stands behind them. The nearer pieces take `dark` as their light tone and `night` as
 * their dark one. `night` stays fixed, so a caller that passes other colours changes only the
 * first two tones.
 */
const frame = (light = palm, dark = palmDeep) => `
  ${broadLeaf(-16, 452, -52, 1.5, light, dark)}${broadLeaf(30, 500, -78, 1.25, dark, night)}
  ${broadLeaf(378, 448, -128, 1.5, light, dark)}${broadLeaf(326, 502, -100, 1.25, dark, night)}${blade(120, 492, -70, 0.9, dark, night)}${blade(244, 492, -108, 0.9, dark, night)}`

/**
 * Depth comes from three canopies whose level sinks from 300 to 346 to 394 while their size grows
 * from 20 to 26 to 32. The two white bands have to stay between the layers: the first veils the
 * feet of the hills, the second the foot of the palest canopy, and the next canopy then covers its
 * lower edge.
 */
const morningMist = () => `
  <defs>${gradient('air', [0, '#7CC6FF'], [0.4, '#DDF3FF'], [0.62, '#FFF0D2'])}</defs>
  <rect width="360" height="480" fill="url(#air)"/>${sunlight(236, 176, 34, sun, '#fff', [1.5, 2.2, 3.1])}
  <path d="M-10 250L70 150L128 208L186 128L262 222L312 176L380 240V480H-10Z" fill="#A9DCE0"/>
  <path d="M-10 280L52 218L120 262L200 196L290 262L380 214V480H-10Z" fill="#7CC8B6"/>
  <path d="M-20 262Q60 244 130 258T270 250T390 258V292Q300 276 220 288T60 284T-20 296Z" fill="#fff" opacity=".75"/>
  ${canopy(300, '#4DB996', 3, { size: 20 })}<path d="M-20 318Q80 300 170 314T390 306V340Q280 322 180 336T-20 340Z" fill="#fff" opacity=".6"/>
  ${canopy(346, palm, 8, { size: 26 })}${canopy(394, palmDeep, 15, { size: 32 })}
  ${gull(96, 118, 1)}${gull(124, 104, 0.7)}${gull(76, 136, 0.6)}${frame()}`

function waterfall() {
  // Nine upright lines from x 156 to 212, all inside the fall. The remainders by 3 and 4 keep
  // neighbours from starting or ending level. The lowest top is 136 and the highest end 184, so no
  // line turns upside down; the shortest, i = 7, runs from 120 to 184.
  const streaks = Array.from(
    { length: 9 },
    (_, i) => `M${156 + i * 7} ${104 + (i % 3) * 16}V${250 - (i % 4) * 22}`,
  )
  const roll = dice(4)
  // Dividing by 25, one less than the count, lets the drops reach both ends, x 122 and 246. The
  // sine is 0 there and about 1 in the middle, so the row arches up by 10 and its radii grow from
  // 6 to between 12 and 18.
  const spray = Array.from(
    { length: 26 },
    (_, i) =>
      `<circle cx="${n(184 + (i / 25 - 0.5) * 124)}" cy="${n(292 + roll(-5, 5) - Math.sin((i / 25) * Math.PI) * 10)}" r="${n(6 + Math.sin((i / 25) * Math.PI) * roll(6, 12))}"/>`,
  )
  // The cliffs and the fall reach down to 296 but the pool starts at 290, so painting the pool
  // after them hides their feet. The spray follows to cover that straight edge. The two short
  // canopies stand left and right of the fall's mouth, which spans x 138 to 228.
  return `
    <defs>${gradient('air', [0, '#8FD2FF'], [0.4, '#E2F5FF'])}${gradient('pool', [0, '#6AD0E6'], [1, '#1C8FCB'])}${gradient('fall', [0, '#fff'], [1, '#BFE9FA'])}</defs>
    <rect width="360" height="480" fill="url(#air)"/>${canopy(96, '#74C9A6', 5, { size: 24, bottom: 300 })}
    <path d="M-10 120C40 104 100 96 140 92L150 296H-10Z" fill="#3F7FA0"/><path d="M-10 120C40 104 100 96 140 92L136 140C90 150 40 160 -10 190Z" fill="#69A6BF"/>
    <path d="M370 116C330 100 270 92 226 90L220 296H370Z" fill="#37749A"/><path d="M370 116C330 100 270 92 226 90L232 150C280 154 330 170 370 200Z" fill="#5F9CBA"/>
    <path d="M138 90Q184 78 228 90L222 296H146Z" fill="url(#fall)"/><path d="${streaks.join('')}" stroke="${sky}" stroke-width="3" stroke-linecap="round" opacity=".6"/>
    ${canopy(104, palm, 12, { size: 20, width: 120, bottom: 106 })}${place(232, 0, canopy(104, palm, 19, { size: 20, width: 140, bottom: 106 }))}
    <rect y="290" width="360" height="190" fill="url(#pool)"/>
    <path d="M84 330H150M214 322H300M120 356H250M40 380H130M230 388H330" stroke="#D8F6FF" stroke-width="3.5" stroke-linecap="round" opacity=".8"/>
    <g fill="#fff">${spray.join('')}</g>
    <path d="M110 268A92 92 0 0 1 266 232" fill="none" stroke="${sun}" stroke-width="6" opacity=".6"/><path d="M118 272A84 84 0 0 1 260 238" fill="none" stroke="${coral}" stroke-width="6" opacity=".55"/>
    <path d="M20 318Q44 292 74 316Q60 330 20 318ZM282 312Q306 288 338 310Q320 326 282 312Z" fill="#37749A"/><path d="M28 312Q46 296 66 310ZM292 306Q308 292 328 304Z" fill="#9CCBDD"/>
    ${frame()}`
}

function skywalk() {
  // Both ends lie outside the 360 units of the card, so the bridge seems to go on past its edges.
  const deck: Point[] = [
    [-10, 214],
    [60, 244],
    [130, 260],
    [200, 262],
    [280, 248],
    [370, 212],
  ]
  const lift = (by: number) => deck.map(([x, y]): Point => [x, y - by])
  // The ropes follow a parabola that only approximates the deck: 262 at its lowest point, x = 175,
  // and 49 higher at 185 units to either side. At x = 60 it gives about 243, where the deck has
  // 244. If the deck's points change, these numbers must change too. The height of 34 equals the
  // lift of the handrail.
  const ropes = Array.from({ length: 19 }, (_, i) => {
    const x = i * 20
    const y = 262 - ((x - 175) / 185) ** 2 * 49
    return `M${x} ${n(y)}V${n(y - 34)}`
  })
  // The deck is stroked twice along one curve: first solid, then with dashes of 2 and gaps of 9
  // that draw the joints between planks. Ropes and handrail come before the monkey, so it stands
  // in front of them.
  return `
    <defs>${gradient('air', [0, '#63B8FF'], [0.55, '#D5F0F7'])}</defs>
    <rect width="360" height="480" fill="url(#air)"/>${cloud(270, 96, 0.9, '#fff', 0.9)}${cloud(70, 70, 0.6, '#fff', 0.7)}
    ${canopy(236, '#A4DCC6', 31, { size: 26 })}${canopy(286, '#66C6A0', 9, { size: 30 })}
    ${giant(44, 30, '#8C6A52', '#74533F')}${giant(326, 36, '#8C6A52', '#74533F')}
    <path d="${ropes.join('')}" stroke="#7A543C" stroke-width="1.8"/><path d="${curve(lift(34))}" fill="none" stroke="#7A543C" stroke-width="3"/>
    ${limb('M182 244V220', 12)}${limb('M196 244V222', 12, furDeep)}<path d="M172 226C170 200 178 190 189 190C200 190 208 200 206 226Z" fill="${primary}"/>
    ${limb('M176 200C160 204 152 212 148 224', 9)}${limb('M202 200C216 196 222 184 226 172', 9, furDeep)}<circle cx="227" cy="169" r="6" fill="${face}"/><circle cx="147" cy="226" r="6" fill="${face}"/>
    ${place(189, 166, monkeyHead(), { scale: 0.62, turn: 5 })}
    <path d="${curve(deck)}" fill="none" stroke="#A96E48" stroke-width="11"/><path d="${curve(deck)}" fill="none" stroke="#7A543C" stroke-width="11" stroke-dasharray="2 9"/>
    ${canopy(352, palm, 17, { size: 34 })}${canopy(404, palmDeep, 23, { size: 36 })}${creepers([12, 74, 300, 352], 150, palm, 6)}${frame()}`
}

/** A hornbill on its branch. */
const hornbill = `
  <path d="M-30 60L-58 138L-34 132L-14 70Z" fill="${ink}"/><path d="M-52 112L-58 138L-34 132L-30 112Z" fill="#fff"/>
  <path d="M-36 58C-44 6 -14 -34 20 -30C44 -26 44 6 32 32C20 60 -8 82 -36 58Z" fill="${ink}"/>
  <path d="M-30 52C-36 14 -16 -14 6 -14C14 12 0 50 -30 52Z" fill="#24508F"/>
  <path d="M32 32C24 52 6 68 -12 66C4 46 12 20 22 2Z" fill="${foam}"/>
  <circle cx="26" cy="-36" r="24" fill="${ink}"/><path d="M14 -18C20 -10 34 -8 44 -20L40 4C30 10 18 4 14 -18Z" fill="${foam}"/>
  <path d="M40 -52C70 -60 100 -36 104 0C88 -18 66 -24 42 -22Z" fill="${sun}"/><path d="M42 -32C68 -34 92 -24 104 0C88 -16 66 -22 42 -22Z" fill="#F09A2E"/>
  <path d="M22 -58C36 -78 66 -72 78 -50C62 -58 50 -54 40 -48Z" fill="${coral}"/>
  <circle cx="32" cy="-40" r="8.5" fill="#BFE3FF"/><circle cx="33.5" cy="-40" r="4.6" fill="${ink}"/><circle cx="35" cy="-42" r="1.6" fill="#fff"/>`

/**
 * The hornbill is drawn about its own origin and moved to (168, 202), which brings its tail down
 * to y 340, past the branch. The branch is therefore painted before it and the feet after it, so
 * that they grip the wood.
 */
const bird = () => `
  <defs>${gradient('air', [0, '#BDEBD6'], [0.6, '#EAF9E4'])}</defs>
  <rect width="360" height="480" fill="url(#air)"/><g fill="#fff" opacity=".4"><circle cx="196" cy="190" r="96"/><circle cx="196" cy="190" r="146"/></g>
  ${canopy(330, '#9ADBBD', 4, { size: 34 })}${canopy(380, '#5CC39A', 13, { size: 34 })}${creepers([28, 62, 318, 340], 190, '#5CC39A', 11)}
  ${broadLeaf(-10, 92, 8, 1.1, palmLight, palm)}${broadLeaf(372, 66, 168, 1.2, palmLight, palm)}
  <path d="M-10 282C80 262 160 272 240 258C290 250 330 252 372 240V256C330 268 290 268 244 276C170 290 90 282 -10 300Z" fill="#8C6A52"/><path d="M-10 292C90 276 170 284 244 268C290 262 330 262 372 248V256C330 268 290 268 244 276C170 290 90 282 -10 300Z" fill="#74533F"/>
  ${place(168, 202, hornbill)}<path d="M150 262V274M166 262V274" stroke="#F09A2E" stroke-width="6" stroke-linecap="round"/>
  ${blade(270, 256, -40, 0.5, palmLight, palm)}${blade(284, 262, 30, 0.45, palm, palmDeep)}${frame()}`

function fireflies() {
  // Stars and lights draw from this one seeded roll, stars first. Another number of stars, or
  // another draw per star, would therefore move the lights as well.
  const roll = dice(77)
  const stars = Array.from(
    { length: 40 },
    () => `<circle cx="${n(roll(0, 360))}" cy="${n(roll(0, 200))}" r="${n(roll(0.6, 1.7))}"/>`,
  )
  // Position and radius are rolled once per light because two circles share them: a faint halo 3.4
  // times as wide, then the bright core. A core of radius 2 gets a halo of 6.8.
  const lights = Array.from({ length: 26 }, () => {
    const [x, y, r] = [roll(20, 340), roll(170, 400), roll(1.6, 3.4)]
    return `<circle cx="${n(x)}" cy="${n(y)}" r="${n(r * 3.4)}" fill="#FFE9A0" opacity=".2"/><circle cx="${n(x)}" cy="${n(y)}" r="${n(r)}" fill="#FFF0B8"/>`
  })
  // The head is placed in the bright opening of the tent before the ground line at 326 is drawn,
  // so the line passes over its lower edge. The lights come after trees and creepers and so shine
  // in front of them.
  return `
    <defs>${gradient('air', [0, '#12265E'], [0.5, '#2A5FB4'], [0.7, '#5C9FD8'])}</defs>
    <rect width="360" height="480" fill="url(#air)"/><g fill="#fff" opacity=".8">${stars.join('')}</g>
    <circle cx="262" cy="130" r="52" fill="#fff" opacity=".1"/><circle cx="262" cy="130" r="38" fill="#fff" opacity=".12"/><circle cx="262" cy="130" r="25" fill="#FFF3D6"/>
    ${canopy(250, '#2F74A8', 41, { size: 28 })}${canopy(290, '#1E5A86', 12, { size: 30 })}
    <path d="M-10 330Q180 300 370 330V480H-10Z" fill="#1B4F7C"/><path d="M232 326H296M240 340H288M222 356H300" stroke="#FFF3D6" stroke-width="3.5" stroke-linecap="round" opacity=".6"/>
    <path d="M66 326L116 240L166 326Z" fill="${coral}"/><path d="M116 240L166 326H140Z" fill="#D9573F"/><path d="M116 262L98 326H134Z" fill="#FFE3A3"/><circle cx="116" cy="300" r="60" fill="#FFE3A3" opacity=".14"/>
    ${place(116, 312, monkeyHead('calm'), { scale: 0.26 })}
    <path d="M30 326H204" stroke="#123F66" stroke-width="6" stroke-linecap="round"/>
    ${giant(18, 26, '#163F63', '#10324F')}${giant(344, 30, '#163F63', '#10324F')}${creepers([40, 322], 130, '#1E5A76', 3)}
    ${lights.join('')}${frame('#1C6E7A', '#135560')}`
}

/** The five cards about the rainforest, in the order of their texts on the home page and in the reader. */
export const rainforest = {
  home: [morningMist, waterfall, skywalk, fireflies, bird],
  reader: [morningMist, skywalk, bird, waterfall, fireflies],
}
