import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { PagedList } from '../../core/paged-list.ts'
import { useController } from '../../core/registry.ts'
import { HttpError } from '../../core/server/failures.ts'
import { pause } from '../../phone/waiting.ts'
import { PagedListView } from './paged-list-view.tsx'

const filters = ['全部', '空的', '断网'] as const
type Filter = (typeof filters)[number]

async function fetch(page: number, filter: Filter) {
  await pause(600)
  if (filter === '断网') throw new HttpError('connection')
  const items = filter === '空的' ? [] : [1, 2, 3, 4].map((row) => ({ id: page * 4 - 4 + row }))
  return { items, hasMore: filter === '全部' && page < 8 }
}

const cell = { margin: '8px 0 0', padding: 16, borderRadius: 8, background: '#e8f1ff' }

const Cells = observer(function Cells({ first }: { first: Filter }) {
  const list = useController(() => new PagedList({ fetch, filter: first }))
  useEffect(() => void list.ensureLoaded(), [list])
  return (
    <>
      {filters.map((filter) => (
        <button
          key={filter}
          style={{ padding: 12, color: filter === list.filter ? '#1677ff' : undefined }}
          onClick={() => void list.setFilter(filter)}
        >
          {filter}
        </button>
      ))}
      <div style={{ height: 360 }}>
        <PagedListView list={list} columns={2} columnGap="8px" insets="0 12px">
          {({ id }) => <p style={cell}>第 {id} 条</p>}
        </PagedListView>
      </div>
    </>
  )
})

/** Short pages fill the view by themselves; a filter that fails gives the chip back. */
export const Filtered = () => <Cells first="全部" />
export const Empty = () => <Cells first="空的" />
export const Failed = () => <Cells first="断网" />
