/*
 * Pairs the sample photos of the tips with scenes, and adds one picture for each entry of
 * `tipIcons`, filed under its own `asset`, so new icons join by themselves.
 */
import { tipIcons } from '../../app/community/tips/tip-icons.ts'
import { icon, scene } from './community.ts'
import type { Pictures } from './picture.ts'

export const tipPictures: Pictures = {
  'assets/rurirer/sample_city.jpg': scene('skyline'),
  'assets/rurirer/sample_school.jpg': scene('school'),
  'assets/rurirer/sample_road.jpg': scene('road'),
  'assets/rurirer/sample_street.jpg': scene('oldtown'),
  'assets/rurirer/sample_homes.jpg': scene('homes'),
  ...Object.fromEntries(Object.values(tipIcons).map((drawn) => [drawn.asset, icon(drawn)])),
}
