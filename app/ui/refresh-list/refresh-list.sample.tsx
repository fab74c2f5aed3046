import { useState } from 'react'
import type { QvLoadResult } from '../../core/paged-list.ts'
import { QvRefreshList } from './refresh-list.tsx'

const wait = () => new Promise((over) => setTimeout(over, 1000))

/** Each page ends in another way: a second one, a failure, the end. */
export function Footers() {
  const results: QvLoadResult[] = ['success', 'failed', 'success', 'noMore']
  const [pages, setPages] = useState(1)
  const [tries, setTries] = useState(0)
  const load = async () => {
    await wait()
    const result = results[tries] ?? 'noMore'
    setTries(tries + 1)
    if (result !== 'failed') setPages(pages + 1)
    return result
  }
  return (
    <div style={{ height: 320 }}>
      <QvRefreshList
        onRefresh={async () => {
          await wait()
          setPages(1)
          setTries(0)
        }}
        onLoadMore={load}
        noMore={tries >= results.length}
        page={pages}
        itemCount={pages * 10}
        itemBuilder={(i) => <p style={{ padding: '0 16px' }}>第 {i + 1} 行</p>}
      />
    </div>
  )
}

/** Too short to scroll: the footer itself offers more. */
export function Short() {
  const [count, setCount] = useState(2)
  return (
    <div style={{ height: 240 }}>
      <QvRefreshList
        manualLoadWhenShort
        onLoadMore={async () => {
          await wait()
          setCount(count + 2)
          return 'success'
        }}
        itemCount={count}
        itemBuilder={(i) => <p style={{ padding: '0 16px' }}>第 {i + 1} 行</p>}
      />
    </div>
  )
}
