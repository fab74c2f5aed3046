/*
 * Draws the modules that stand between the articles of the hot page. The type of an entry picks a
 * view from a table, and that view reads its own block of the hot page, keeping a placeholder of
 * fixed height until the block has data. Modules therefore appear independently of each other, and
 * one without items leaves no gap. The ticker, the leaders and the services are also exported, to
 * be placed without an entry.
 */
import { observer } from 'mobx-react-lite'
import { memo, type ReactNode } from 'react'
import { QvClickBlock } from '../../content/click.ts'
import { inlineArticleId } from '../../content/inline-banner.ts'
import { lazyView } from '../../core/navigator/lazy-view.tsx'
import { HomeFeatureGuideAnchors } from '../guide/guide-anchors.ts'
import { HomeEditorPickSection } from '../sections/editor-pick-section.tsx'
import { HomeFlashCardSection } from '../sections/flash-card-section.tsx'
import { HomeFlashCarousel } from '../sections/flash-ticker.tsx'
import { HomePersonLogoStrip } from '../sections/leader-logos.tsx'
import { openHomeEditorPicks } from '../picks/open-editor-pick.ts'
import { HomeServiceShortcuts } from '../sections/service-shortcuts.tsx'
import { HomeTopicSection } from '../sections/topic-section.tsx'
import { openHomeTopicsMore } from '../topics/open-topics.ts'
import { HotAd } from './hot-ad.tsx'
import css from './hot-module.module.css'
import type { HotPage } from './hot-page.ts'
import type { HomeIndexMixinEntry, HomeIndexMixinType } from './index-mixin.ts'
import { Loaded, Skeleton } from './loaded.tsx'
import { openActivityReport } from '../reports/open-activity-report.ts'

export interface HotModuleProps {
  hot: HotPage
  entry: HomeIndexMixinEntry
}

/** A module between the articles. A further page of them leaves it as it is. */
export const HotModule = memo(function HotModule({ hot, entry }: HotModuleProps) {
  // memo compares hot and entry by identity, so rendering is skipped only while the caller passes
  // the same entry object. Changes of the data still arrive, since the views inside observe their
  // blocks themselves.
  const View = modules[entry.type]
  return <View hot={hot} entry={entry} />
})

/** It stands far down the page: its code needn't come with the first screen. */
const Creators = lazyView(
  () => import('../creators/recommend-section.tsx'),
  'HomeSelvoraHaoRecommendSection',
  ({ failed }) => !failed && <Skeleton height={160} />,
)

/**
 * The Record type asks for a view for each module type: a type added to the list in index-mixin.ts
 * doesn't compile until it has one here.
 */
const modules: Record<HomeIndexMixinType, (props: HotModuleProps) => ReactNode> = {
  kuaixun: ({ hot }) => <HotTicker hot={hot} />,
  // The services have no module type of their own and follow the leaders here. hotRows gives them
  // a separate row only when a configuration shows no person module, so they don't appear twice
  // among the rows.
  person: ({ hot }) => (
    <>
      <HotLeaders hot={hot} />
      <HotServices hot={hot} />
    </>
  ),
  ad: HotAd,
  jingxuan: ({ hot, entry: { name } }) => (
    <Loaded block={hot.editorPicks} height={220}>
      {(picks) => (
        <HomeEditorPickSection items={picks} title={name} onMore={() => openHomeEditorPicks(name)} />
      )}
    </Loaded>
  ),
  topic: ({ hot, entry: { name } }) => (
    <Loaded block={hot.topics} height={160}>
      {(topics) => <HomeTopicSection topics={topics} title={name} onMore={() => openHomeTopicsMore(name)} />}
    </Loaded>
  ),
  // Two waits can follow each other, first for the accounts and then for the code of the section.
  // Both placeholders are 160 high, so the articles below don't jump in between.
  hao: ({ hot, entry: { name } }) => (
    <Loaded block={hot.creators} height={160}>
      {(accounts) => <Creators items={accounts} title={name} onRefresh={() => hot.creators.load(true)} />}
    </Loaded>
  ),
  // Only cards borrowed from another block get an onOpen. The flag has to be read inside the
  // callback: Loaded is an observer and calls it while rendering, so MobX notices a change,
  // whereas HotModule itself observes nothing.
  shanka: ({ hot, entry: { name } }) => (
    <Loaded block={hot.flashCards} height={220}>
      {(cards) => (
        <HomeFlashCardSection
          cards={cards}
          badge={name}
          onOpen={
            hot.flashCardsAreArticles
              ? (card) =>
                  QvClickBlock.openRawOrFallback(
                    inlineArticleId(card) || card.id,
                    card.raw,
                    card.title,
                    card.externalLink,
                  )
              : undefined
          }
        />
      )}
    </Loaded>
  ),
}

/**
 * A headline carries no external link, so a tap passes just its id, record and title.
 */
export const HotTicker = ({ hot }: { hot: HotPage }) => (
  <Loaded block={hot.flashes} height={64}>
    {(flashes) => (
      <div className={css.ticker}>
        <HomeFlashCarousel
          flashes={flashes}
          onTap={({ id, raw, title }) => QvClickBlock.openRawOrFallback(id, raw, title)}
        />
      </div>
    )}
  </Loaded>
)

export const HotLeaders = ({ hot }: { hot: HotPage }) => (
  <Loaded block={hot.leaders} height={44}>
    {(leaders) => (
      <div className={css.leaders}>
        <HomePersonLogoStrip entries={leaders} onTap={({ id }) => void openActivityReport(id)} />
      </div>
    )}
  </Loaded>
)

/**
 * Reads the block directly instead of through Loaded, so it must be an observer itself. The outer
 * div stays even without services, which keeps the services anchor of the guide attached.
 */
export const HotServices = observer(function HotServices({ hot }: { hot: HotPage }) {
  // Undefined means still waiting and keeps the room free; an empty list removes the inner box and
  // the styling; a filled one shows the shortcuts. Remembered services are put into items before
  // the request ends, so the waiting step may be short.
  const { items } = hot.services
  const { services, serviceCard } = HomeFeatureGuideAnchors
  return (
    <div ref={services} className={items?.length === 0 ? undefined : css.services}>
      {items?.length !== 0 && (
        <div ref={serviceCard} className={items ? undefined : css.servicesRoom}>
          {items && <HomeServiceShortcuts apps={items} />}
        </div>
      )}
    </div>
  )
})
