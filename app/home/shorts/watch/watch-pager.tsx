import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef, useState, type ReactNode } from 'react'
import { text } from '../../../core/language.ts'
import { useLayer } from '../../../core/navigator/navigator-view.tsx'
import type { HomeVideoClip } from '../home-video-clip.ts'
import { followSwipes } from './swipes.ts'
import type { WatchController } from './watch-controller.ts'
import css from './watch-pager.module.css'

interface Props {
  watch: WatchController
  children: (clip: HomeVideoClip) => ReactNode
}

/** A screen for every clip, of which a swipe moves one. Only those beside the one that shows are filled. */
export const WatchPager = observer(function WatchPager({ watch, children: screen }: Props) {
  const { feed, players, landscape } = watch
  const { clips, position, currentId, pastEnd } = feed
  // The neighbours would hold up the page's first frame.
  const { arrived } = useLayer()
  const pager = useRef<HTMLDivElement>(null)
  /** By how many screens a swipe that is still under way has left the current one. */
  const [lead, setLead] = useState(0)
  const swipes = useRef<ReturnType<typeof followSwipes>>(undefined)

  useLayoutEffect(() => {
    swipes.current = followSwipes(pager.current!, watch, setLead)
    return swipes.current.stop
  }, [watch])
  useLayoutEffect(() => swipes.current?.keepInPlace(), [clips, pastEnd])
  // The arrow keys go on working when the screen that had the focus is gone.
  useLayoutEffect(() => pager.current!.focus({ preventScroll: true }), [currentId])

  return (
    <div ref={pager} className={css.pager} tabIndex={-1} data-locked={landscape.active || players.scrubbing}>
      {clips.map((clip, i) => (
        <div key={clip.id} className={css.screen} inert={i !== position}>
          {(i === position || (arrived && Math.abs(i - position - lead) <= 1)) && screen(clip)}
        </div>
      ))}
      {feed.hasMore && (
        <div className={css.waiting} inert={!pastEnd}>
          {feed.nextFailed ? (
            <button onClick={() => void feed.loadNext()}>
              {text('加载失败，点击重试', "Couldn't load. Tap to retry")}
            </button>
          ) : (
            <span role="status">加载中...</span>
          )}
        </div>
      )}
    </div>
  )
})
