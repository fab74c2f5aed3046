import { observer } from 'mobx-react-lite'
import { useEffect, useId, useRef } from 'react'
import { useEscape, useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { useController } from '../../core/registry.ts'
import css from './feature-guide-overlay.module.css'
import { FeatureGuide } from './feature-guide.ts'
import { HomeFeatureGuideAnchors } from '../../home/guide/guide-anchors.ts'
import { arrowBox, frameOf, type GuideFrame } from './guide-frame.ts'
import { GuideMask } from './guide-mask.tsx'
import { guideSteps } from './guide-steps.ts'
import { wordsPlace } from './guide-words-place.ts'

/** Shows a new user around the home page, which can't be used meanwhile. */
export const HomeFeatureGuideOverlay = observer(function HomeFeatureGuideOverlay() {
  const layer = useLayer()
  const guide = useController(() => new FeatureGuide(() => QvNavigator.top !== layer))
  const room = useRef<HTMLDivElement>(null)
  useEscape(() => QvNavigator.maybePop())
  const box = useFocusBack()
  const { step, target } = guide
  const frame = target && frameOf(step, target)
  return (
    <div
      ref={box}
      className={guide.completing ? `${css.overlay} ${css.leaving}` : css.overlay}
      role="dialog"
      aria-modal="true"
      aria-label="新手引导"
    >
      <GuideMask frame={frame} step={step} />
      <div ref={room} className={css.room} />
      {frame && (
        <Explanation key={step} guide={guide} frame={frame} room={HomeFeatureGuideAnchors.rectOf(room)!} />
      )}
      <button className={css.skip} disabled={guide.completing} onClick={() => void guide.complete()}>
        跳过
      </button>
    </div>
  )
})

/** To the page: what had the focus before may have gone with the start. */
function useFocusBack() {
  const box = useRef<HTMLDivElement>(null)
  useEffect(() => {
    const page = box.current!.closest<HTMLElement>('[tabindex]')
    return () => page?.focus({ preventScroll: true })
  }, [])
  return box
}

function Explanation({ guide, frame, room }: { guide: FeatureGuide; frame: GuideFrame; room: DOMRect }) {
  const { title, body, arrow } = guideSteps[guide.step]!
  const box = arrowBox(guide.step, frame, room)
  const place = wordsPlace(guide.step, frame, box)
  const words = useId()
  const heading = useRef<HTMLHeadingElement>(null)
  useEffect(() => heading.current!.focus({ preventScroll: true }), [])
  return (
    <>
      <div className={place.buttons ? css.band : css.words} style={place.words}>
        <h2 ref={heading} tabIndex={-1} aria-describedby={words}>
          {title}
        </h2>
        <p id={words}>{body}</p>
        {!place.buttons && <Buttons guide={guide} />}
      </div>
      {place.buttons && (
        <div className={css.words} style={place.buttons}>
          <Buttons guide={guide} />
        </div>
      )}
      <img
        className={css.arrow}
        src={arrow.picture}
        alt=""
        style={{ left: box.x, top: box.y, width: box.width, height: box.height }}
      />
    </>
  )
}

const Buttons = observer(function Buttons({ guide }: { guide: FeatureGuide }) {
  return (
    <div className={css.buttons}>
      <span className={css.progress}>{`${guide.step + 1} / ${guideSteps.length}`}</span>
      <button className={css.next} disabled={guide.completing} onClick={() => guide.next()}>
        {guide.isLast ? '开始体验' : '下一步'}
      </button>
    </div>
  )
})
