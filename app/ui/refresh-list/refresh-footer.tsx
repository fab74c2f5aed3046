import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { text } from '../../core/language.ts'
import { ProgressRing } from '../status/progress-ring.tsx'
import type { PageLoads, QvRefreshFooterStatus } from './page-loads.ts'
import css from './refresh-list.module.css'

export type FooterBuilder = (status: QvRefreshFooterStatus, act: () => void) => ReactNode

interface Props {
  loads: PageLoads
  noMore: boolean
  builder: FooterBuilder
}

export const RefreshFooter = observer(function RefreshFooter({ loads, noMore, builder }: Props) {
  return builder(noMore ? 'noMore' : loads.status, loads.act)
})

/** The text for the end is empty where none is to be shown. */
export const defaultFooter =
  (noMoreText: string): FooterBuilder =>
  (status, act) => {
    const labels = {
      idle: '',
      noMore: noMoreText,
      failed: text('加载失败，点击重试', "Couldn't load. Tap to retry"),
      manual: text('加载更多', 'Load more'),
    }
    if (status === 'failed' || status === 'manual') {
      return (
        <button className={css.footer} onClick={act}>
          {labels[status]}
        </button>
      )
    }
    return (
      <div className={css.footer} role="status">
        {status === 'loading' ? (
          <>
            <ProgressRing />
            {text('加载中...', 'Loading...')}
          </>
        ) : (
          labels[status]
        )}
      </div>
    )
  }
