/*
 * Draws the images of the quizzes and surveys. Icon drawings are strings put together once as the
 * module loads and often shared by several paths, while the wide headers keep a function and build
 * their scene when drawn. Round icons fill a 24 by 24 grid, and the topic pictures sit on a 42 by
 * 42 plate that clips them.
 */
import { place } from '../geometry.ts'
import { line } from '../icons/lines.ts'
import { palmTree } from '../motifs/palm.ts'
import { coral, deep, glow, ink, lagoon, mist, palm, palmDeep, palmLight, sand, sun } from '../palette.ts'
import { box, disc, shape, sparkle } from '../scenes/plaza.ts'
import { lettering, quizFair, surveyFair } from '../scenes/quiz-fair.ts'
import type { Picture, Pictures } from './picture.ts'

const [blue, green, gold] = ['#1677FF', '#10B98F', '#F59A14']

/**
 * Takes a function rather than a string. A scene that needs a height, such as surveyFair, has to
 * be wrapped, or it would receive the moment instead.
 */
const header = (height: number, draw: () => string): Picture => ({ width: 375, height, draw })
const icon = (drawing: string): Picture => ({ width: 24, height: 24, density: 4, draw: () => drawing })

/** A drawing of 42 by 42 on a rounded plate. */
const plated = (plate: string, drawing: string): Picture => ({
  width: 42,
  height: 42,
  // The clip rounds the plate and the drawing together, so a drawing may run past the edge, as the
  // beach does from -2. Only the shape of the clip counts, so its black is never seen.
  draw: () =>
    `<clipPath id="plate">${box(0, 0, 42, 42, 11, '#000')}</clipPath><g clip-path="url(#plate)">${box(0, 0, 42, 42, 0, plate)}${drawing}</g>`,
})

const coin = disc(12, 12, 12, gold) + disc(12, 12, 9.2, sun) + sparkle(12, 12, 1.35, '#fff')
/**
 * The lighter box is 2 units shorter than the gold one beneath, which leaves a darker rim at the
 * bottom. Each radius is half its box's height, so the ends are fully round.
 */
const flatCoin = (y: number) => box(0, y, 17, 5.4, 2.7, gold) + box(0, y, 17, 3.4, 1.7, sun)
/**
 * The step of 5.4 equals the height of a coin, so the four touch without overlapping. The upright
 * coin is scaled from 24 to 16 and placed at 8, 8, so it ends exactly at the lower right corner,
 * in front of the pile.
 */
const coins = [18, 12.6, 7.2, 1.8].map(flatCoin).join('') + place(8, 8, coin, { scale: 2 / 3 })

/**
 * The white disc leaves a band of 12 - 10.2 = 1.8 in the colour. The inside comes last, since the
 * white would hide it otherwise.
 */
const ring = (colour: string, inside: string) =>
  disc(12, 12, 12, colour) + disc(12, 12, 10.2, '#fff') + inside
/**
 * The quiz and the survey share this one object for an option not chosen.
 */
const unselected = icon(ring('#C9CDD4', ''))

/**
 * Both pages meet at x 21, which makes the spine, and the cover is painted first so that it shows
 * only around them.
 */
const book = `${shape('M6 14H36V33H24Q21 35 18 33H6Z', deep)}${shape('M8 11Q16 9 21 13V31Q16 28 8 30Z', '#fff')}
  ${shape('M34 11Q26 9 21 13V31Q26 28 34 30Z', mist)}${line('M11 17Q15 16 18 18M11 22Q15 21 18 23', lagoon, 1.5)}${shape('M26 10.5L31 10V21L28.5 19L26 21Z', coral)}`

/**
 * The ribbon starts at y 30 and the seal reaches down to 34.5, so the seal, painted later, hides
 * where the ribbon begins.
 */
const charter = `${box(10, 7, 21, 27, 3, '#fff')}${line('M15 14H26M15 19H26M15 24H20', sun, 2)}
  ${shape('M25 30V39L29 36L33 39V30Z', '#DB5238')}${disc(29, 28, 6.5, coral)}${sparkle(29, 28, 0.8, '#fff')}`

/**
 * The lower containers end at 25, where the hull starts. The waves come last and cover the foot of
 * the hull; four of 10.5 span the plate's 42.
 */
const freighter = `${box(10, 18, 8, 7, 1, coral)}${box(19, 18, 8, 7, 1, sun)}${box(14, 10, 8, 7, 1, palm)}${box(28, 13, 6, 13, 1, '#fff')}
  ${shape('M5 25H37L33 35H11Z', deep)}${shape('M0 34q5 -4 10.5 0t10.5 0t10.5 0t10.5 0V42H0Z', lagoon)}`

/**
 * The palm is asked for at height 100 and scaled by 0.2, so it stands about 20 units high.
 */
const holiday = `${disc(30, 13, 5, sun)}${box(0, 27, 42, 15, 0, lagoon)}${shape('M-2 42V33Q16 28 36 42Z', sand)}
  ${place(12, 36, palmTree({ height: 100, crown: 62, lean: 22 }), { scale: 0.2 })}`

/**
 * One row: a tick and a pale line beside it, both placed from the same y. The rows at 17, 23 and
 * 29 fit inside the white sheet, which ends at 33.5.
 */
const tick = (y: number) => line(`M14.5 ${y}l1.7 1.7l3 -3.4`, palm, 1.6) + line(`M22.5 ${y}H28`, '#C5E6D6', 2)
const questionnaire = `${box(9, 8, 24, 28, 4, palm)}${box(11.5, 11, 19, 22.5, 2, '#fff')}${box(16, 5.5, 10, 6, 2, palmDeep)}${[17, 23, 29].map(tick).join('')}`

/**
 * The chopsticks come first, so the rice covers their lower ends.
 */
const bowl = `${line('M23 20L35 8M26 21L37 12', '#A96E48', 1.7)}${shape('M10 22Q12 14 21 15Q30 14 32 22Z', '#fff')}${disc(17, 19, 2, palmLight)}${disc(23, 18.5, 2, sun)}
  ${shape('M7 21H35Q35 31 26 33V36H16V33Q7 31 7 21Z', coral)}${line('M12 26H30', glow, 1.5)}${line('M14 11q-2 -2 0 -5M20 11q-2 -2 0 -5', coral, 1.4)}`

/**
 * The crescent is a bright disc partly covered by one in ink, which works only because the plate
 * is ink as well. The lit windows come last, over the buildings.
 */
const night = `${disc(30, 11, 6, glow)}${disc(33, 9, 5, ink)}${sparkle(10, 9, 0.5, '#fff')}${box(4, 24, 10, 18, 1, deep)}${box(15, 15, 11, 27, 1, lagoon)}${box(27, 26, 11, 16, 1, deep)}
  ${line('M19 20h3M19 26h3M19 32h3M8 29h2M8 35h2M31 31h3', glow, 2)}`

export const quizPictures: Pictures = {
  'assets/circle/quiz/quiz_hero_clean.jpg': header(250, quizFair),
  'assets/circle/quiz/points_coin.png': icon(coin),
  'assets/circle/quiz/play_coin.png': icon(coin),
  'assets/circle/quiz/history_clock.png': icon(ring(blue, line('M12 6.5V12L16 14.5', blue, 2.2))),
  'assets/circle/quiz/question_count.png': icon(
    box(2, 0, 20, 24, 4, lagoon) + line('M7 7H17M7 12H17M7 17H13', '#fff', 2),
  ),
  'assets/circle/quiz/question_type.png': icon(
    box(0, 0, 24, 20, 6, sun) + shape('M5 18V24L13 18Z', sun) + lettering('?', 12, 16, 16, '#fff'),
  ),
  'assets/circle/quiz/arrow_circle_blue.png': icon(
    disc(12, 12, 12, '#E8F3FF') + line('M7.5 12H16.5M12.8 8L16.8 12L12.8 16', blue, 1.6),
  ),
  'assets/circle/quiz/radio_selected.png': icon(ring(blue, disc(12, 12, 6.5, blue))),
  'assets/circle/quiz/radio_unselected.png': unselected,
  'assets/circle/quiz/icon_chevron_right_blue.png': icon(line('M8 3L17 12L8 21', blue, 3)),
  'assets/circle/quiz/icon_quiz_basics.png': plated('#DCEBFF', book),
  'assets/circle/quiz/icon_quiz_policy.png': plated(glow, charter),
  'assets/circle/quiz/icon_quiz_trade.png': plated(mist, freighter),
  'assets/circle/survey/tourism_survey_header.jpg': header(266, () => surveyFair(258)),
  'assets/circle/survey/survey_hero_clean.jpg': header(226, () => surveyFair(222)),
  'assets/circle/survey/ic_coins_3d.png': icon(coins),
  'assets/circle/survey/points_coins.png': icon(coins),
  'assets/circle/survey/reward_coins.png': icon(coin),
  'assets/circle/survey/option_selected.png': icon(
    disc(12, 12, 12, green) + line('M7 12.5L10.5 16L17 8.5', '#fff', 2.3),
  ),
  'assets/circle/survey/option_unselected.png': unselected,
  'assets/circle/survey/ic_survey_travel.png': plated(mist, holiday),
  'assets/circle/survey/ic_survey_questionnaire.png': plated('#D7F3EE', questionnaire),
  'assets/circle/survey/ic_survey_food.png': plated(sand, bowl),
  'assets/circle/survey/ic_survey_night.png': plated(ink, night),
}
