import { computed } from 'mobx'
import { observer } from 'mobx-react-lite'
import {
  isValidElement,
  useContext,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react'
import type { KeyboardEvent, ReactNode, Ref } from 'react'
import { arrowWay, keepArrowsInside } from '../arrow-keys.ts'
import type { QvTabsController } from './tabs-controller.ts'
import { QvTabsPageScope, TabsPage } from './tabs-page-scope.ts'
import { TabsPager } from './tabs-pager.ts'
import css from './tabs-view.module.css'

export type QvTabsViewState = Pick<TabsPager, 'syncToIndex' | 'animateToIndex' | 'syncIndexFromPage'>

interface Props {
  controller: QvTabsController
  itemCount: number
  /** Describes a page; one with a key keeps its state wherever it moves, and starts afresh with another key. */
  itemBuilder: (index: number) => ReactNode
  /** What the pages are, where no strip of tabs says it: the pager then takes the focus, and a keyboard's arrows turn it. */
  label?: string
  ref?: Ref<QvTabsViewState>
}

/** One page for each tab, to be swiped through. A page is built when it first shows and kept from then on. */
export function QvTabsView({ controller, itemCount, itemBuilder, label, ref }: Props) {
  const box = useRef<HTMLDivElement>(null)
  const views = Array.from({ length: itemCount }, (_, i) => itemBuilder(i))
  const keys = keysOf(views)
  const [pager] = useState(() => new TabsPager(controller, keys))
  useLayoutEffect(() => pager.attach(box.current!, controller), [pager, controller])
  useLayoutEffect(() => pager.arrange(keys))
  useImperativeHandle(ref, () => pager, [pager])
  useLayoutEffect(() => void (label && box.current!.focus({ preventScroll: true })), [])
  const turn = (event: KeyboardEvent) => {
    const way = arrowWay(event)
    if (!way) return
    event.preventDefault()
    void pager.animateToIndex(pager.active + way)
  }
  return (
    <div
      ref={box}
      className={css.pager}
      role={label && 'group'}
      aria-label={label}
      tabIndex={label ? 0 : undefined}
      onKeyDown={label ? turn : keepArrowsInside}
      onTouchStart={() => pager.beginSwipe('finger')}
      onWheel={() => pager.beginSwipe('touchpad')}
      onScroll={() => pager.scrolled()}
      onScrollEnd={() => pager.settled()}
    >
      <div className={css.pages}>
        {inLastingOrder(keys).map(({ key, index }) => (
          <PageView key={key} pager={pager} index={index}>
            {views[index]}
          </PageView>
        ))}
      </div>
    </div>
  )
}

function keysOf(views: ReactNode[]) {
  const keys = views.map((view, i) => (isValidElement(view) && view.key) || String(i))
  return keys.map((key, i) => (keys.indexOf(key) === i ? key : `${key} ${i}`))
}

/** What is moved in the document forgets how far it was scrolled: the pages stay, and CSS puts them in order. */
const inLastingOrder = (keys: string[]) =>
  keys
    .map((key, index) => ({ key, index }))
    .sort((a, b) => a.key.length - b.key.length || (a.key < b.key ? -1 : 1))

const PageView = observer(function PageView(props: { pager: TabsPager; index: number; children: ReactNode }) {
  const { pager, index, children } = props
  const outer = useContext(QvTabsPageScope)
  const [page] = useState(() => new TabsPage(pager, index, outer))
  useLayoutEffect(() => page.moveTo(index), [page, index])
  const isShown = useMemo(() => computed(() => pager.shows(index)), [pager, index]).get()
  const [built, setBuilt] = useState(isShown)
  if (isShown && !built) setBuilt(true)
  return (
    <div className={isShown ? css.page : css.hidden} style={{ order: index }}>
      {built && <QvTabsPageScope value={page}>{children}</QvTabsPageScope>}
    </div>
  )
})
