import type { ReactNode } from 'react'
import { DiscoverDetail, DiscoverList } from './discover-pages.tsx'

const boxed = (height: number, page: ReactNode) => () => <div style={{ height }}>{page}</div>

/** Its cards open the further lists and a story. */
export const Food = boxed(480, <DiscoverList categoryId="food" />)
export const Travel = boxed(400, <DiscoverList categoryId="travel" />)
export const Ecology = boxed(380, <DiscoverList categoryId="ecology" />)
export const Video = boxed(420, <DiscoverDetail id="discover_culture_arcades" />)
export const Banner = boxed(380, <DiscoverDetail id="discover_banner_rainforest" />)
export const Wildlife = boxed(200, <DiscoverDetail id="discover_ecology_wildlife" />)
export const UnknownCategory = boxed(160, <DiscoverList categoryId="" />)
export const UnknownStory = boxed(160, <DiscoverDetail id="" />)
