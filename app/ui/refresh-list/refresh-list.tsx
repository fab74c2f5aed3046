import { autorun } from 'mobx'
import { observer } from 'mobx-react-lite'
import {
  Children,
  useLayoutEffect,
  useRef,
  useState,
  type ComponentProps,
  type CSSProperties,
  type ReactNode,
  type RefObject,
} from 'react'
import { text } from '../../core/language.ts'
import { PageLoads, type PageLoadOptions } from './page-loads.ts'
import { PullGesture } from './pull-gesture.ts'
import { PullRefresh } from './pull-refresh.ts'
import type { QvRefreshController } from './refresh-controller.ts'
import { defaultFooter, RefreshFooter, type FooterBuilder } from './refresh-footer.tsx'
import { defaultHeader, RefreshHeader, type HeaderBuilder } from './refresh-header.tsx'
import css from './refresh-list.module.css'
import { Rows } from './rows.tsx'
import { useScrollMemory } from './scroll-memory.ts'

interface Props extends Partial<PageLoadOptions> {
  controller?: QvRefreshController
  /** Its promise ends the refresh: with 'failed', or when it fails, nothing is called done. Without a promise, `finishRefresh` ends it. */
  onRefresh?: () => unknown
  children?: ReactNode
  /** Goes before the built rows. */
  header?: ReactNode
  /** The row's own key tells it apart, so that it stays when others come before it. */
  itemBuilder?: (index: number) => ReactNode
  groupSize?: ComponentProps<typeof Rows>['groupSize']
  /** Goes after the built rows. */
  trailing?: ReactNode
  /** Under this name the page remembers how far the list was scrolled. */
  storageKey?: string
  insets?: CSSProperties['padding']
  /** The rows still answer an earlier wish. */
  outdated?: boolean
  /** Gets the element that scrolls. */
  scroller?: RefObject<HTMLDivElement | null>
  /** Builds all that scrolls, with the footer at its end. */
  listBuilder?: (footer: ReactNode) => ReactNode
  headerBuilder?: HeaderBuilder
  releaseText?: string
  refreshingText?: string
  headerColor?: string
  /** Lies behind the header where a colour isn't enough. */
  headerBackdrop?: ReactNode
  noMoreText?: string
  footerBuilder?: FooterBuilder
  /** The last page that was loaded; the end is only told after the first. */
  page?: number
  doneHoldDuration?: number
}

/** A list of pages of rows: a pull refreshes it, its end loads more. The page owns the rows. */
export const QvRefreshList = observer(function QvRefreshList(props: Props) {
  const { onRefresh, onLoadMore, noMore = false, page = 1, itemCount, itemBuilder } = props
  const own = useRef<HTMLDivElement>(null)
  const scroller = props.scroller ?? own
  const area = useRef<HTMLDivElement>(null)
  const { pull, loads } = useRefreshing(props, area, scroller)
  useScrollMemory(scroller, props.storageKey)

  const hasRows = itemCount === undefined ? props.listBuilder || Children.count(props.children) : itemCount
  const endText = page >= 2 && hasRows ? (props.noMoreText ?? text('— 我是有底线的 —', '— The end —')) : ''
  const footer = (onLoadMore || noMore) && (
    <RefreshFooter loads={loads} noMore={noMore} builder={props.footerBuilder ?? defaultFooter(endText)} />
  )
  const headerBuilder =
    props.headerBuilder ??
    defaultHeader(
      props.releaseText ?? text('松开刷新', 'Release to refresh'),
      props.refreshingText ?? text('刷新中...', 'Refreshing...'),
    )
  return (
    <div ref={area} className={css.list}>
      {onRefresh && (
        <RefreshHeader
          pull={pull}
          color={props.headerColor}
          backdrop={props.headerBackdrop}
          builder={headerBuilder}
        />
      )}
      <div ref={scroller} className={css.scroll}>
        <div data-outdated={props.outdated} style={{ padding: props.insets }}>
          {props.listBuilder?.(footer) ?? (
            <>
              {itemBuilder ? (
                <>
                  {props.header}
                  <Rows count={itemCount ?? 0} builder={itemBuilder} groupSize={props.groupSize} />
                  {props.trailing}
                </>
              ) : (
                props.children
              )}
              {footer}
            </>
          )}
        </div>
      </div>
    </div>
  )
})

type Element = RefObject<HTMLDivElement | null>

/** What works behind the list, always with the newest settings. */
function useRefreshing(props: Props, area: Element, scroller: Element) {
  const { controller, onRefresh } = props
  const [loads] = useState(() => new PageLoads())
  const [pull] = useState(() => new PullRefresh(loads))

  useLayoutEffect(() => {
    const { loadMoreDistance = 80, autoLoadIfNotFull = true, manualLoadWhenShort = false } = props
    const { onLoadMore, noMore = false, doneHoldDuration = 400, loadWhileShort = false } = props
    const { itemCount = 0, retryNearEnd = false } = props
    pull.configure({ onRefresh, doneHoldDuration })
    loads.configure({
      itemCount,
      onLoadMore,
      noMore,
      loadMoreDistance,
      autoLoadIfNotFull,
      manualLoadWhenShort,
      loadWhileShort,
      retryNearEnd,
    })
  })
  useLayoutEffect(() => loads.attach(scroller.current!), [scroller])
  useLayoutEffect(() => {
    const finishRefresh = pull.finish.bind(pull)
    return controller?.bind({ finishRefresh, reset: () => loads.reset() })
  }, [controller])

  const canPull = onRefresh !== undefined
  useLayoutEffect(() => {
    if (!canPull) return
    const atTop = () => scroller.current!.scrollTop <= 0
    return new PullGesture({ pull, atTop }).attach(area.current!)
  }, [canPull, scroller])
  useLayoutEffect(
    () =>
      autorun(() => {
        const { style } = scroller.current!
        style.translate = pull.height ? `0 ${pull.height}px` : ''
        // Only sideways swipes pass an open header: those of the pager around.
        style.touchAction = pull.open ? 'pan-x' : ''
      }),
    [scroller],
  )
  return { pull, loads }
}
