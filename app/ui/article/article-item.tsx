/*
 * Draws one article of a list as a button whose look follows its type. The raw item goes through
 * `articleRow` first, and the parts below read only that row: `Layout` picks the arrangement,
 * `CoverRow` takes what has none of its own, and `Meta` adds the line of marks, source, time and
 * views to all but ads. `CoverRow` and `Meta` are observers themselves, so a change of
 * configuration or language redraws them without new props.
 */
import { observer } from 'mobx-react-lite'
import { useContext, type CSSProperties, type ReactNode } from 'react'
import { QvDate } from '../../core/formats/date.ts'
import { QvNumber } from '../../core/formats/number.ts'
import { AppLanguage, text } from '../../core/language.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { FilmMark } from '../film-mark.tsx'
import { QvThumb } from '../thumb.tsx'
import css from './article-item.module.css'
import { ArticleLocale } from './article-locale.ts'
import { ArticleOpening } from './article-opening.ts'
import { articleRow, type ArticleRow } from './article-row.ts'
import { QvOriginalTag } from './original-tag.tsx'
import { TimeLabel } from '../time-label.tsx'

interface Props {
  /** The article as the server sent it. */
  item: Record<string, unknown>
  showDivider?: boolean
  /**
   * Left out, the padding stays as the stylesheet has it.
   */
  insets?: CSSProperties['padding']
  /** In place of opening the article. */
  onTap?: () => void
  /** In place of the title's text, in its style. */
  titleView?: ReactNode
}

/** No title or source shows more than this; a longer text would only be slow to lay out. */
const longest = 300

/** An article in a list, laid out by its type. */
export const QvArticleItem = observer(function QvArticleItem(props: Props) {
  const { item, showDivider, insets, onTap, titleView } = props
  const row = articleRow(item)
  // Only null or undefined falls back to the title. The slice applies to the title alone; a
  // `titleView` is shown whole.
  const title = <span className={css.title}>{titleView ?? row.title.slice(0, longest)}</span>
  return (
    <button
      className={css.item}
      style={{ padding: insets }}
      aria-label={row.type === 'ad' ? row.title || text('广告', 'Advertisement') : undefined}
      onClick={onTap ?? (() => ArticleOpening.open(row))}
    >
      <Layout row={row} title={title} />
      {showDivider && <span className={css.divider} />}
    </button>
  )
})

function Layout({ row, title }: { row: ArticleRow; title: ReactNode }) {
  // `articleRow` has settled the odd cases by now: a 'text' has no thumb, and a 'multi_cover' has
  // one to three pictures.
  const { type, thumb, imgs } = row
  // Neither title nor meta line is drawn here, which is why the button carries a label for ads.
  if (type === 'ad') return <QvThumb className={css.ad} source={thumb} radius={5} />
  if (type === 'text' || type === 'big_cover' || type === 'video') {
    return (
      <>
        {title}
        {type !== 'text' && (
          <span className={css.wide}>
            <QvThumb source={thumb} radius={5} />
            {type === 'video' && <FilmMark size={40} />}
          </span>
        )}
        <Meta row={row} />
      </>
    )
  }
  if (type === 'multi_cover') {
    return (
      <>
        {title}
        <span className={css.gallery}>
          {imgs.map((source, place) => (
            <QvThumb key={place} source={source} radius={5} />
          ))}
        </span>
        <Meta row={row} />
      </>
    )
  }
  // Left over are 'cover', 'small_video', 'audio', 'vr' and an undefined type, so an unknown kind
  // still gets a plain row.
  return <CoverRow row={row} title={title} />
}

const CoverRow = observer(function CoverRow({ row, title }: { row: ArticleRow; title: ReactNode }) {
  // Any other value, or none, leaves the cover on the left.
  const onRight = AppRuntimeConfig.get('article_cover_direction')?.toLowerCase() === 'right'
  return (
    <>
      <span className={onRight ? css.coverRight : css.cover}>
        <span className={css.small}>
          <QvThumb source={row.thumb} width={100} height={75} radius={5} scaleSize />
          {row.type === 'small_video' && <FilmMark size={26} />}
        </span>
        {title}
      </span>
      <Meta row={row} />
    </>
  )
})

/**
 * Made once and shared by all rows, as building a formatter costs far more than using it. 10000
 * views read '10K'.
 */
const englishCounts = new Intl.NumberFormat('en', { notation: 'compact' })

const Meta = observer(function Meta({ row }: { row: ArticleRow }) {
  // The context wins over the app's language, so marks, time and views of one row all follow the
  // same locale.
  const locale = useContext(ArticleLocale) ?? AppLanguage.locale
  const inEnglish = locale === 'en'
  return (
    <span className={css.meta}>
      {row.isTop && <span className={css.top}>{inEnglish ? 'Top' : '置顶'}</span>}
      {row.isOriginal && (
        <span className={css.original}>
          <QvOriginalTag label={inEnglish ? 'Original' : '原创'} />
        </span>
      )}
      {row.origin && <span className={css.origin}>{row.origin.slice(0, longest)}</span>}
      <span>
        <TimeLabel>{() => QvDate.friendlyTime(row.datetime, locale)}</TimeLabel>
      </span>
      <span className={css.hits}>
        {inEnglish ? englishCounts.format(row.hits) : QvNumber.friendlyNumber(row.hits)}
      </span>
    </span>
  )
})
