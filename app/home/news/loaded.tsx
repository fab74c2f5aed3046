import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import css from './loaded.module.css'

interface Props<Item> {
  block: { items?: Item[] }
  height: number
  children: (items: Item[]) => ReactNode
}

/** Keeps a module's room until its data has come; without any, it takes none. */
export const Loaded = observer(function Loaded<Item>({ block, height, children }: Props<Item>) {
  if (block.items) return block.items.length > 0 && children(block.items)
  return <Skeleton height={height} />
})

export const Skeleton = ({ height }: { height: number }) => (
  <div className={css.skeleton} style={{ height }}>
    <img src="/assets/live/tv/tidewell_mark.png" width={48} height={48} alt="" />
  </div>
)
