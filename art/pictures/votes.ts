/*
 * Draws the pictures of the voting pages: a wide banner in two languages, small icons, portraits
 * and a photo. The banner is the large one: `hero` lays sky, tent, podium, figure and writing over
 * each other, and takes the podium and its cup as ready strings made around their own origin. The
 * rest are short calls to helpers shared with other pages.
 */
import { drawPicture } from '../../studio/news/pictures/pictures.ts'
import { place } from '../geometry.ts'
import { line } from '../icons/lines.ts'
import { balloon, bunting, confetti, cream, rays, signWriting, star, tent } from '../motifs/fairground.ts'
import { swell } from '../motifs/sea.ts'
import { gradient } from '../motifs/sky.ts'
import { coral, glow, lagoon, palmLight, sun } from '../palette.ts'
import { box, disc, shape, violet, voteFigure } from '../scenes/plaza.ts'
import { scene } from './community.ts'
import { chevron, square } from './lottery.ts'
import type { Picture, Pictures } from './picture.ts'

const accent = '#6A35E8'

/**
 * The cup stands on 0, 0: its foot ends there and the rest goes up, so it can be placed straight
 * on top of something.
 */
const cup = `${line('M-12 -32H-20Q-21 -19 -9 -17M12 -32H20Q21 -19 9 -17', '#F59A1B', 3)}${box(-3, -14, 6, 10, 0, '#F59A1B')}
  ${shape('M-14 -37H14V-26A14 14 0 0 1 -14 -26Z', sun)}${box(-11, -5, 22, 5, 2, sun)}${place(0, -25.5, star(cream), { scale: 0.24 })}`

/**
 * The three steps start at different heights but all end at 8: -22 + 30, -15 + 23 and -33 + 41.
 * The cup is placed at -33, the top of the middle step, so the two numbers must change together.
 */
const podium = `${box(-48, -22, 33, 30, 3, violet.mid)}${box(15, -15, 33, 23, 3, violet.mid)}${box(-17, -33, 34, 41, 3, violet.dark)}
  ${place(0, -18, star(glow), { scale: 0.26 })}${place(0, -33, cup, { scale: 0.9 })}`

/** The writing keeps clear of the way back, which sits lower on phones with a notch. */
const hero = (title: string, size: number, motto: string): Picture => ({
  width: 375,
  height: 235,
  // Later parts cover earlier ones. The last swell comes after the podium, whose steps reach down
  // to 210 + 8 = 218, and hides their lower edge. The skew moves the title left by about a tenth
  // of its height on the page, some 9.7 units at y 92; the shift of 9 makes up for that, so the
  // title still begins near the motto's x of 50. Titles keep the same start and baseline, so a
  // longer one needs a smaller `size`.
  draw: () => `${gradient('evening', [0, accent], [0.6, '#A47BF5'], [1, '#E0CBFC'])}<rect width="375" height="235" fill="url(#evening)"/>
    ${rays(288, 150, 380, '#ffffff12')}${disc(288, 150, 72, '#ffffff38')}${disc(288, 150, 54, '#ffffff4d')}
    ${confetti(11, 16, [205, 36, 370, 170])}${confetti(5, 8, [8, 136, 200, 176])}${bunting([50, -3], [220, 2], 16, 10)}${bunting([220, 2], [385, 4], 20, 10)}
    ${swell(196, '#D3BAFA', { rise: 5, length: 240, bottom: 235 })}${place(46, 212, tent(coral), { scale: 0.8 })}${place(152, 210, podium)}
    ${balloon(352, 72, sun, 10)}${balloon(224, 110, palmLight, -10, 0.75)}${balloon(360, 122, lagoon, 12, 0.7)}
    ${place(228, 74, voteFigure(), { scale: 1.58 })}${swell(211, '#EDDEFD', { rise: 2, length: 200, shift: 40, bottom: 236 })}
    <g transform="translate(9 0) skewX(-6)">${signWriting(title, 51, 92, size, '#4B1FB8')}</g>
    <text x="50" y="121" font-family="Noto Sans CJK SC, sans-serif" font-size="14" font-weight="500" fill="#fff">${motto}</text>`,
})

/** The seed only picks a face. */
const portrait = (seed: string): Picture => ({
  width: 120,
  height: 120,
  density: 2,
  // Seeds the portrait with the given text alone, so the same seed asks for the same drawing. At
  // density 2 it comes out 240 pixels a side.
  draw: () => drawPicture('portrait', seed, 120, 120)!,
})

/**
 * The two banners differ only in what is passed to `hero`: the longer English title is set at 24
 * instead of 38 to fit beside the figure.
 */
export const votePictures: Pictures = {
  'assets/voting/images/voting_hero.png': hero('文明投票', 38, '为心中的最爱加油'),
  'assets/voting/images/voting_hero_en.png': hero('Have Your Say', 24, 'Cheer on your favourites'),
  'assets/voting/icons/icon_chevron_right_purple.png': chevron(accent),
  'assets/voting/icons/icon_chevron_right_white.png': chevron('#fff'),
  'assets/voting/icons/icon_participants.png': square(
    `${disc(16.5, 8.5, 3.2, violet.light)}${shape('M12 20C11 10.5 23 11 22.5 20Z', violet.light)}
    ${disc(9, 7.5, 4, violet.mid)}${shape('M1.5 21C1 10 17 10 16.5 21Z', violet.mid)}`,
  ),
  'assets/voting/icons/icon_clock.png': square(
    disc(12, 12, 9.5, violet.mid) + line('M12 7V12.3L15.5 14.3', '#fff', 2),
  ),
  'assets/voting/detail/candidate_lin_haiyan.jpg': portrait('周德昌'),
  'assets/voting/detail/candidate_zhou_dechang.jpg': portrait('林海燕'),
  'assets/voting/detail/candidate_fu_xiaoman.jpg': portrait('符小满'),
  'assets/voting/detail/scene_coast_cleanup.jpg': scene('beach'),
}
