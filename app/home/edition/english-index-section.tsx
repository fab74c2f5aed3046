import { observer } from 'mobx-react-lite'
import { editionText } from '../../core/home-edition.ts'
import { homeChannelDisplayName } from '../channels/channel-map.ts'
import { HomeArticleEntry } from '../feed/article-entry.tsx'
import { ChannelLoadingIndicator } from '../../ui/refresh-list/channel-header.tsx'
import css from './english-index-section.module.css'
import type { EnglishSection } from './english-index.ts'

interface Props {
  section: EnglishSection
  onRetry: () => void
  onViewAll: () => void
}

/** The newest articles of one channel, and the way to all of them. */
export const EnglishIndexSection = observer(function EnglishIndexSection(props: Props) {
  const { section, onRetry, onViewAll } = props
  const name = homeChannelDisplayName(section.channel)
  return (
    <section className={css.section}>
      <header className={css.header}>
        <h2>{name}</h2>
        <button className={css.all} aria-label={`View all: ${name}`} onClick={onViewAll}>
          View all
          <svg viewBox="0 0 18 18" aria-hidden="true">
            <path d="M7 4.5 11.5 9 7 13.5" />
          </svg>
        </button>
      </header>
      <Articles articles={section.articles} onRetry={onRetry} />
    </section>
  )
})

const Articles = observer(function Articles(
  props: Pick<Props, 'onRetry'> & Pick<EnglishSection, 'articles'>,
) {
  const { items, failure } = props.articles
  if (items?.length) {
    return items
      .slice(0, 10)
      .map((article, place, { length }) => (
        <HomeArticleEntry key={article.id} article={article} showDivider={place < length - 1} />
      ))
  }
  if (items) return <p className={css.empty}>No content yet.</p>
  return (
    <div className={css.waiting}>
      {failure ? (
        <button onClick={props.onRetry}>{editionText('重试', 'Retry')}</button>
      ) : (
        <ChannelLoadingIndicator />
      )}
    </div>
  )
})
