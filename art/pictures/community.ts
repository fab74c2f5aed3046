/*
 * Makes the pictures of the community pages: figures and card grounds, landscapes put together
 * from the shared motifs, news scenes, and the icons of posts. Each helper fixes the size and
 * density of one kind of picture and wraps a function, so the drawing waits until `draw` is
 * called. The landscapes are strings joined from back to front. `scene` and `icon` are exported
 * for use elsewhere, and post icons bring their own paths with them.
 */
import { postIcons, type PostIcon } from '../../app/community/posts/card/post-icons.ts'
import { drawPicture } from '../../studio/news/pictures/pictures.ts'
import { place } from '../geometry.ts'
import { line } from '../icons/lines.ts'
import { broadLeaf } from '../motifs/jungle.ts'
import { palmTree } from '../motifs/palm.ts'
import { swell } from '../motifs/sea.ts'
import { starfish } from '../motifs/shore.ts'
import { cloud, gradient, gull, sunlight } from '../motifs/sky.ts'
import {
  coral,
  deep,
  foam,
  glow,
  lagoon,
  mist,
  palm,
  palmDeep,
  palmLight,
  sand,
  sky,
  sun,
} from '../palette.ts'
import { lotteryFigure, quizFigure, sparkle, surveyFigure, voteFigure } from '../scenes/plaza.ts'
import type { Picture, Pictures } from './picture.ts'

/**
 * The id `air` is fixed, so use one backdrop in a drawing; with two, both rectangles would refer
 * to the same id.
 */
const backdrop = (top: string, bottom: string) =>
  `${gradient('air', [0, top], [1, bottom])}<rect width="100%" height="100%" fill="url(#air)"/>`

const figure = (draw: () => string): Picture => ({ width: 72, height: 88, draw })

const cardBackground = (top: string, bottom: string): Picture => ({
  width: 168,
  height: 128,
  // The circles share a centre and their whites add up: the outer ring is 0.25 opaque, the inner
  // disc 1 - 0.75 × 0.7 = 0.475. Both run off the right and bottom edges of the card.
  draw: () => `${backdrop(top, bottom)}<circle cx="132" cy="92" r="62" fill="#fff" opacity=".25"/>
    <circle cx="132" cy="92" r="42" fill="#fff" opacity=".3"/>${sparkle(148, 18, 1, '#fff')}${sparkle(84, 72, 0.7, '#fff')}`,
})

/**
 * At density 2 the file is 720 by 540 pixels.
 */
const photograph = (draw: () => string): Picture => ({ width: 360, height: 270, density: 2, draw })
/**
 * The size passed to `drawPicture` repeats that of `photograph`; change the two together.
 */
export const scene = (name: string) => photograph(() => drawPicture(name, 'community', 360, 270)!)
/**
 * Width and bottom are those of `photograph` as well, so a new size there has to be carried over
 * here.
 */
const water = (y: number, fill: string, shift = 0) => swell(y, fill, { shift, width: 360, bottom: 270 })

/**
 * The leaves are rooted near or beyond the edges, at x 350 and -10 for instance, so that they
 * reach into the frame.
 */
const leaves = () =>
  backdrop(palmDeep, '#0A5548') +
  broadLeaf(350, 20, 150, 1.5, palm, palmDeep) +
  broadLeaf(-10, 30, 20, 1.3, palm, palmDeep) +
  broadLeaf(95, 225, -42, 2, palmLight, palm)

/**
 * The bands go down from y 62 to 104 and have to be added in that order, since each is painted
 * over the one before it.
 */
const shore = () =>
  backdrop(lagoon, sky) +
  water(62, '#fff') +
  water(78, '#F5D9A8', 14) +
  water(104, sand, 40) +
  starfish(170, 180, 4.4, 12) +
  starfish(290, 222, 1.7, -20, sun)

/**
 * The outer corners of the snow lie on the slopes: at x 262 the right side of the large peak is at
 * about y 127, as in its cap. Move a summit and its cap must be worked out again.
 */
const peaks = () => `${backdrop(sky, foam)}${cloud(70, 56, 0.7)}${sunlight(296, 58, 18, '#fff', foam)}
  <path d="M-20 230L80 108L150 190L220 230Z" fill="${lagoon}"/><path d="M60 240L200 62L370 240Z" fill="${deep}"/>
  <path d="M200 62L262 127L232 118L214 142L190 116L160 134L149 127Z" fill="#fff"/>
  <path d="M80 108L110 143L88 138L74 150L54 140Z" fill="#fff"/>${water(214, mist, 30)}${water(236, '#fff', 90)}`

/**
 * The trees follow both swells, so their trunks stand in front of water and sand.
 */
const palms = () =>
  backdrop(coral, glow) +
  sunlight(210, 170, 30, '#fff', glow) +
  gull(290, 70) +
  water(186, lagoon) +
  water(232, sand, 50) +
  place(80, 256, palmTree({ height: 170 })) +
  place(300, 262, palmTree({ height: 110, crown: 56 }), { flip: true })

/** Whoever has no picture of their own. */
const avatar =
  () => `<rect width="40" height="40" fill="${mist}"/><circle cx="20" cy="16" r="7.5" fill="#fff"/>
  <path d="M5 41C5 22 35 22 35 41Z" fill="${lagoon}"/>`

/**
 * Takes glyph, colour and filling from the app's own `postIcons`, so the picture follows changes
 * made there.
 */
export const icon = ({ glyph, color, filled }: PostIcon): Picture => ({
  width: 24,
  height: 24,
  // A filled icon lays the same glyph in as a solid shape besides its stroke; an unfilled one
  // passes an empty string.
  draw: () => line(glyph, color, 1.8, filled ? `<path d="${glyph}" fill="${color}"/>` : ''),
})

/**
 * The post icons are spread last, so an `asset` equal to a path written above would replace that
 * picture.
 */
export const communityPictures: Pictures = {
  'assets/circle/circle_avatar.png': { width: 40, height: 40, density: 5, draw: avatar },
  'assets/circle/interaction_quiz.png': figure(quizFigure),
  'assets/circle/interaction_survey.png': figure(surveyFigure),
  'assets/circle/interaction_lottery.png': figure(lotteryFigure),
  'assets/circle/interaction_vote.png': figure(voteFigure),
  'assets/circle/card_bg_lottery.jpg': cardBackground('#FFF6E8', '#FFCFA3'),
  'assets/circle/card_bg_vote.jpg': cardBackground('#F6F0FF', '#CDB8F2'),
  'assets/circle/feed_leaf.jpg': photograph(leaves),
  'assets/circle/feed_starfish.jpg': photograph(shore),
  'assets/circle/feed_snow.jpg': photograph(peaks),
  'assets/circle/snapshot/snapshot_palms.jpg': photograph(palms),
  'assets/circle/snapshot/snapshot_beach.jpg': scene('beach'),
  'assets/circle/snapshot/snapshot_building.jpg': scene('oldtown'),
  ...Object.fromEntries(Object.values(postIcons).map((drawn) => [drawn.asset, icon(drawn)])),
}
