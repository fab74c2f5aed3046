import { halfCarousel, type ChannelSheet } from '../backdrop/channel-sheet.tsx'
import { HomeChannelImageSheet } from '../backdrop/channel-sheets.tsx'

const picture = 'assets/home_redesign/selvora_touch/backgrounds/header_background.png'

/** The world behind the English header and the head of each of its pages. */
export const englishSheet = (): ChannelSheet => ({
  lead: 0,
  below: 16 + halfCarousel(),
  view: <HomeChannelImageSheet image={picture} solidTo="var(--chrome)" />,
})
