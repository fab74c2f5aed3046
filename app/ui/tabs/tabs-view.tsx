import { observer } from 'mobx-react-lite'
import { useImperativeHandle, useLayoutEffect, useRef, useState, type ReactNode, type Ref } from 'react'
import type { QvTabsController } from './tabs-controller.ts'
import { QvTabsPageScope, TabsPage } from './tabs-page-scope.ts'
import { TabsPager } from './tabs-pager.ts'
import css from './tabs-view.module.css'

export type QvTabsViewState = Pick<TabsPager, 'syncToIndex' | 'animateToIndex' | 'syncIndexFromPage'>

interface Props {
  controller: QvTabsController
  itemCount: number
  /** Describes a page; a page whose key changes starts afresh. */
  itemBuilder: (index: number) => ReactNode
  ref?: Ref<QvTabsViewState>
}

/** One page for each tab, to be swiped through. A page is built when it first shows and kept from then on. */
export function QvTabsView({ controller, itemCount, itemBuilder, ref }: Props) {
  const box = useRef<HTMLDivElement>(null)
  const [pager] = useState(() => new TabsPager(controller, itemCount))
  useLayoutEffect(() => pager.attach(box.current!, controller), [pager, controller])
  useLayoutEffect(() => pager.resize(itemCount), [pager, itemCount])
  useImperativeHandle(ref, () => pager, [pager])
  return (
    <div
      ref={box}
      className={css.pager}
      onScroll={() => pager.scrolled()}
      onScrollEnd={() => pager.settled()}
    >
      <div className={css.pages}>
        {Array.from({ length: itemCount }, (_, i) => (
          <PageView key={i} pager={pager} index={i}>
            {itemBuilder(i)}
          </PageView>
        ))}
      </div>
    </div>
  )
}

const PageView = observer(function PageView(props: { pager: TabsPager; index: number; children: ReactNode }) {
  const { pager, index, children } = props
  const [page] = useState(() => new TabsPage(pager, index))
  const [built, setBuilt] = useState(page.isShown)
  if (page.isShown && !built) setBuilt(true)
  return (
    <div className={page.isShown ? css.page : css.hidden}>
      {built && <QvTabsPageScope value={page}>{children}</QvTabsPageScope>}
    </div>
  )
})
