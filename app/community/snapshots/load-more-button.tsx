import { useState } from 'react'
import type { QvLoadResult } from '../../core/paged-list.ts'
import css from './load-more-button.module.css'

/** Ends a list that only goes on when it is asked to. */
export function LoadMoreButton({ load, onFailure }: { load(): Promise<QvLoadResult>; onFailure(): void }) {
  const [loading, setLoading] = useState(false)
  const more = async () => {
    setLoading(true)
    if ((await load()) === 'failed') onFailure()
    setLoading(false)
  }
  return (
    <button className={css.more} disabled={loading} onClick={more}>
      {loading ? '加载中…' : '加载更多'}
    </button>
  )
}
