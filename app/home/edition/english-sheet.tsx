import { halfCarousel, type ChannelSheet } from '../backdrop/channel-sheet.tsx'
import { HomeChannelImageSheet } from '../backdrop/channel-sheets.tsx'
import css from './english-sheet.module.css'

const picture = 'assets/home_redesign/selvora_touch/backgrounds/header_background.png'

/** The world behind the English header and the head of each of its pages. */
export const englishSheet = (): ChannelSheet => ({
  lead: 0,
  below: 16 + halfCarousel(),
  view: (
    <div className={css.sheet}>
      <HomeChannelImageSheet image={picture} solidTo="100px" />
    </div>
  ),
})
