/*
 * Shows the cards, lists and detail pages on their own. Cards and detail pages get catalogue items
 * by slug, while the list pages are given only a group. The reserve buttons have fixed states and
 * do nothing when tapped.
 */
import type { ReactNode } from 'react'
import { FourKEndedCard, FourKLiveCard, FourKReplayCard, FourKUpcomingCard } from './four-k-cards.tsx'
import { FourKLiveDetailPage } from './four-k-detail-page.tsx'
import { FourKSectionHeader, FourKTwoColumnGrid } from './four-k-layout.tsx'
import { FourKLiveListPage } from './four-k-list-page.tsx'
import { FourKLiveRepository } from './four-k-repository.ts'
import { openFourKDetail } from './open-four-k.tsx'

/**
 * The slug must be in the catalogue: the `!` only quiets the type checker, and an unknown one
 * would hand undefined to the card or page.
 */
const item = (slug: string) => FourKLiveRepository.findById(`four_k_${slug}`)!
const card = (slug: string) => ({ item: item(slug), onTap: () => void openFourKDetail(item(slug)) })
/**
 * Gives back a component, but the page element inside is made once, when the module loads.
 */
const framed = (page: ReactNode) => () => <div style={{ height: 480 }}>{page}</div>

/** A tap opens the item's page. */
export const Cards = () => (
  <div style={{ display: 'grid', gap: 12 }}>
    <FourKSectionHeader title="4K 精选" />
    <FourKTwoColumnGrid>
      <FourKLiveCard {...card('hero')} />
      <FourKReplayCard {...card('replay_launch')} />
      <FourKUpcomingCard {...card('upcoming_concert')} reserved={false} busy={false} onReserve={() => {}} />
      <FourKUpcomingCard {...card('upcoming_regatta')} reserved busy onReserve={() => {}} />
      <FourKEndedCard {...card('ended_carnival')} />
    </FourKTwoColumnGrid>
  </div>
)

export const NotStartedList = framed(<FourKLiveListPage group="notStarted" />)
export const EndedList = framed(<FourKLiveListPage group="ended" />)
export const UpcomingDetail = framed(<FourKLiveDetailPage item={item('upcoming_concert')} />)
export const EndedDetail = framed(<FourKLiveDetailPage item={item('ended_carnival')} />)
