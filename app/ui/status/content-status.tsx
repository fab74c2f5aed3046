/*
 * Draws what stands in for content that can't be shown: a load under way, a load that failed, or
 * an empty result. `HomeContentStatus` cross-fades between a loading mark and `Failure` as its
 * `kind` changes, and `CodeWaiting` turns a navigator's `failed` flag and `retry` into those same
 * props. `Failure` and `ContentEmpty` end in the same `Retry` button, so the handler given from
 * outside runs through one guard. The load itself belongs to the caller, who passes a new `kind`
 * to move things on.
 */
import { observer } from 'mobx-react-lite'
import type { Waiting } from '../../core/navigator/lazy-view.tsx'
import { CrossFade } from '../cross-fade.tsx'
import { useOneAtATime } from '../one-at-a-time.ts'
import { QvLoadingMark, QvPageLoadingMark } from './page-loading.tsx'
import css from './content-status.module.css'
import { editionText } from '../../core/home-edition.ts'

/**
 * The views tell only 'loading' and 'networkFailed' apart by name. A further kind would fall
 * through to `Failure` and get the picture and words of 'dataFailed'.
 */
export type HomeContentKind = 'loading' | 'networkFailed' | 'dataFailed'

interface Props {
  kind: HomeContentKind
  /**
   * Without it a failure still shows its button, but disabled.
   */
  onRetry?: () => void
  /** Loads with the channels' moving picture in place of the pulsing dots. */
  channelMark?: boolean
}

/** Fills a page's room while its first load runs and after it failed. */
export function HomeContentStatus({ kind, onRetry, channelMark = false }: Props) {
  // The body goes by `shown`, which `CrossFade` hands in, and not by `kind`, which has already
  // changed when a fade begins.
  return (
    <div className={css.status}>
      <CrossFade show={kind}>
        {(shown) => (
          <div className={css.body}>
            {shown !== 'loading' ? (
              <Failure kind={shown} onRetry={onRetry} />
            ) : channelMark ? (
              <QvPageLoadingMark />
            ) : (
              <QvLoadingMark />
            )}
          </div>
        )}
      </CrossFade>
    </div>
  )
}

/** Stands where a list or a page has nothing to show. */
export const ContentEmpty = observer(function ContentEmpty(props: {
  children?: string
  /**
   * Left out, it leaves no button at all, unlike in a failure.
   */
  onRetry?: () => void
}) {
  // Only a missing text gets the standard words; an empty string stays empty.
  const { children, onRetry } = props
  return (
    <div className={css.empty}>
      <svg className={css.picture} viewBox="0 0 32 32" aria-hidden="true">
        <path d="M4 18l3.6-7.2A2.5 2.5 0 0 1 9.8 9.5h12.4a2.5 2.5 0 0 1 2.2 1.3L28 18v6.5a2.5 2.5 0 0 1-2.5 2.5h-19A2.5 2.5 0 0 1 4 24.5z" />
        <path className={css.accent} d="M8 18.5h4l1.5 3h5l1.5-3h4" />
      </svg>
      <p>{children ?? editionText('暂无内容', 'Nothing here yet')}</p>
      {onRetry && <Retry onRetry={onRetry} />}
    </div>
  )
})

/** In place of a tab or a page of a pager while its code is on the way. */
export const CodeWaiting = ({ failed, retry }: Waiting) => (
  <HomeContentStatus kind={failed ? 'networkFailed' : 'loading'} channelMark onRetry={retry} />
)

const Failure = observer(function Failure(props: {
  kind: Exclude<HomeContentKind, 'loading'>
  onRetry?: () => void
}) {
  const offline = props.kind === 'networkFailed'
  return (
    <div className={css.failure} role="alert">
      {offline ? <Offline /> : <Unreadable />}
      <p>
        {offline
          ? editionText('网络连接异常', 'Connection problem')
          : editionText('内容加载失败', "Couldn't load")}
      </p>
      <small>
        {offline
          ? editionText('请检查网络后重试', 'Check your network')
          : editionText('请稍后重试', 'Try again later')}
      </small>
      <Retry onRetry={props.onRetry} />
    </div>
  )
})

const Retry = observer(function Retry({ onRetry }: { onRetry?: () => void }) {
  return (
    <button className={css.retry} disabled={!onRetry} onClick={useOneAtATime(() => onRetry?.())}>
      <svg viewBox="0 0 14 14" aria-hidden="true">
        <path d="M11.6 5A5 5 0 1 0 12 7M11.9 1.9V5H8.8" />
      </svg>
      {editionText('重试', 'Retry')}
    </button>
  )
})

/**
 * The slash is drawn twice on one path, and SVG paints in document order: `gap` has to come before
 * `accent`, or it would lie over it.
 */
const Offline = () => (
  <svg className={css.picture} viewBox="0 0 32 32" aria-hidden="true">
    <path d="M3.5 12.2a18 18 0 0 1 25 0M8 17a11.5 11.5 0 0 1 16 0M12.3 21.6a5.4 5.4 0 0 1 7.4 0" />
    <circle cx="16" cy="26" r="1.7" />
    <path className={css.gap} d="M6.5 4.5l19 23" />
    <path className={css.accent} d="M6.5 4.5l19 23" />
  </svg>
)

const Unreadable = () => (
  <svg className={css.picture} viewBox="0 0 32 32" aria-hidden="true">
    <path d="M17 28H8.5A2.5 2.5 0 0 1 6 25.5v-19A2.5 2.5 0 0 1 8.5 4H18l7 7v5M18 4v5.5a1.5 1.5 0 0 0 1.5 1.5H25M11 16.5h8" />
    <path className={css.accent} d="M24 19.5V25M24 28.700v.1" />
  </svg>
)
