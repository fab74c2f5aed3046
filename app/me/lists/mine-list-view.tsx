import { observer } from 'mobx-react-lite'
import type { ComponentProps, ReactNode } from 'react'
import { text } from '../../core/language.ts'
import { userText } from '../../core/server/failures.ts'
import { ContentEmpty } from '../../ui/status/content-status.tsx'
import { LoadFailure } from '../../ui/status/load-failure.tsx'
import { QvPageLoading } from '../../ui/status/page-loading.tsx'
import { TextButton } from '../../ui/status/page-note.tsx'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import { PagedListView } from '../../ui/refresh-list/paged-list-view.tsx'
import type { FooterBuilder } from '../../ui/refresh-list/refresh-footer.tsx'
import css from './mine-list-view.module.css'

type Props<Row, Filter> = ComponentProps<typeof PagedListView<Row, Filter>> & {
  /** Each filter comes back to where it was left. */
  keepsPlaces?: boolean
  /** Under the last row. */
  endText?: string
  /** The footer after a page that failed. */
  retryText?: string
  /** For a page that speaks English too; the others speak only Chinese. */
  bilingual?: boolean
}

/** A list of the user centre: cards with a quiet footer. Its tabs call `restart`, so that `waiting` shows between them. */
export const MineListView = observer(function MineListView<Row, Filter>(props: Props<Row, Filter>) {
  const { keepsPlaces, endText, retryText = '加载失败，点击重试', bilingual, children: row, ...rest } = props
  const { list } = props
  const say = (chinese: string, english: string) => (bilingual ? text(chinese, english) : chinese)
  const filter = String(list.loadedFilter)
  return (
    <PagedListView
      key={filter}
      storageKey={keepsPlaces ? filter : undefined}
      insets="calc(12 * var(--px)) calc(16 * var(--px)) calc(env(safe-area-inset-bottom) + 12px)"
      loadMoreDistance={240}
      footerBuilder={quietFooter(retryText, say('加载更多', 'Load more'), endText)}
      waiting={<QvPageLoading />}
      failed={
        <ListFailure onRetry={list.refresh} retryText={say('重试', 'Retry')}>
          {userText(list.error, say('加载失败，请重试', "Couldn't load. Try again."))}
        </ListFailure>
      }
      {...rest}
    >
      {(item, index) => <div className={css.row}>{row(item, index)}</div>}
    </PagedListView>
  )
})

const quietFooter =
  (retryText: string, moreText: string, endText?: string): FooterBuilder =>
  (status, act) => (
    <div className={css.footer}>
      {status === 'loading' && <ProgressRing size={18} />}
      {status === 'failed' && <TextButton onTap={act}>{retryText}</TextButton>}
      {status === 'manual' && <TextButton onTap={act}>{moreText}</TextButton>}
      {status === 'noMore' && endText && <span>{endText}</span>}
    </div>
  )

/** Why nothing could be loaded, in the middle of a column's free room. */
export function ListFailure(props: { children: string; onRetry: () => unknown; retryText?: string }) {
  const { children, onRetry, retryText = '重试' } = props
  return (
    <div className={css.failure}>
      <LoadFailure onRetry={onRetry} retryText={retryText}>
        {children}
      </LoadFailure>
    </div>
  )
}

/** Says that a list is empty, and what would fill it. */
export const ListEmpty = ({ title, children }: { title: string; children?: string }) => (
  <div className={css.empty}>
    <ContentEmpty>{title}</ContentEmpty>
    {children && <p className={css.hint}>{children}</p>}
  </div>
)

/** Blank cards in place of those that are on their way. `height` is a design length. */
export function SkeletonCards(props: { count: number; height: number; children?: ReactNode }) {
  return (
    <div className={css.skeleton} role="status" aria-label={text('正在加载', 'Loading')}>
      {Array.from({ length: props.count }, (_, i) => (
        <div key={i} style={{ height: `calc(${props.height} * var(--px))` }}>
          {props.children}
        </div>
      ))}
    </div>
  )
}
