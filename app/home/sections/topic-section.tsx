/*
 * Draws topics as a scrolling strip with one dot for each, and opens the tapped one. Scroll events
 * on the strip set the index, which does nothing but mark a dot. A tap goes through open, which
 * chooses between a web view and the topic's own route.
 */
import { observer } from 'mobx-react-lite'
import { useState, type UIEvent } from 'react'
import { homeInlineBannerLink, type HomeInlineBanner } from '../../content/inline-banner.ts'
import { text } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvThumb } from '../../ui/thumb.tsx'
import { homeChannelIdOk } from '../channels/channel-map.ts'
import { openHomeTopicBanner } from '../topics/open-topics.ts'
import strip from './card-strip.module.css'
import { HomeListSectionHeader } from '../../ui/list-section-header.tsx'
import css from './topic-section.module.css'

interface Props {
  topics: HomeInlineBanner[]
  title: string
  onMore: () => void
}

/** A strip of topics; the dots below tell how far it is scrolled. */
export const HomeTopicSection = observer(function HomeTopicSection({ topics, title, onMore }: Props) {
  const [index, setIndex] = useState(0)
  const follow = ({ currentTarget: row }: UIEvent<HTMLElement>) => {
    // The first card stands for all, so the sum holds only while the cards are equally wide. It
    // exists whenever this runs, as an empty list draws no strip.
    const card = row.firstElementChild!.getBoundingClientRect().width
    const gap = Number.parseFloat(getComputedStyle(row).columnGap)
    // With cards of 140 and a gap of 10, a scroll of 320 gives 320 / 150, about 2.1, so the dot at
    // place 2. The limits keep the index on a dot when the strip is pulled past either end.
    setIndex(Math.min(Math.max(Math.round(row.scrollLeft / (card + gap)), 0), topics.length - 1))
  }
  if (!topics.length) return null
  return (
    <section className={css.section}>
      <HomeListSectionHeader title={title.trim() || text('专题', 'Topics')} onMore={onMore} />
      <div className={strip.strip} onScroll={follow}>
        {topics.map((topic) => (
          <button
            key={topic.id}
            className={`${strip.card} ${css.card}`}
            aria-label={topic.title}
            onClick={() => open(topic)}
          >
            <QvThumb source={topic.image} />
          </button>
        ))}
      </div>
      <div className={css.dots}>
        {topics.map(({ id }, place) => (
          <i key={id} className={place === index ? css.current : undefined} />
        ))}
      </div>
    </section>
  )
})

function open(topic: HomeInlineBanner) {
  // A link wins over the channel id; a topic with neither a link nor an accepted id ignores the
  // tap.
  const link = homeInlineBannerLink(topic)
  if (link) void QvNavigator.openWebView(topic.title, link)
  else if (homeChannelIdOk(topic.id)) openHomeTopicBanner(topic)
}
