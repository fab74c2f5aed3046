/*
 * Lays the pictures side by side in a tabs view, whose controller also feeds the number in the
 * title. Each picture has a `PanZoom` of its own, which gets the pointer events once the picture
 * has loaded. Its limits are measured anew from the page's box whenever the zoom or place changes,
 * so they follow a resize and the loaded picture's shape.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { text } from '../../core/language.ts'
import { useArguments } from '../../core/navigator/navigator-view.tsx'
import { UnseenTitle } from '../page/unseen-title.tsx'
import { Picture } from '../picture.tsx'
import { ProgressRing } from '../status/progress-ring.tsx'
import { limited, QvTabsController } from '../tabs/tabs-controller.ts'
import { usePageIsActive } from '../tabs/tabs-page-scope.ts'
import { QvTabsView } from '../tabs/tabs-view.tsx'
import { BlackPage, BrokenPicture } from './black-page.tsx'
import css from './image-preview-page.module.css'
import type { ImagePreviewArguments } from './open-image-preview.ts'
import { fitInto, PanZoom, placeOf } from './pan-zoom.ts'

/** Pictures on the whole screen, one a page, to be swiped through and pinched. */
export const FeedImagePreviewPage = observer(function FeedImagePreviewPage() {
  const { urls = [], initialIndex = 0, numbered } = useArguments<ImagePreviewArguments>()
  // Arguments may hold anything, so an index that is no integer falls back to the first picture.
  const index = Number.isInteger(initialIndex) ? limited(initialIndex, urls.length) : 0
  // The index counts for the first render alone; from then on the controller holds the page that
  // shows.
  const [pages] = useState(() => Object.assign(new QvTabsController(), { index }))
  const isNumbered = numbered && urls.length > 1
  const label = text('图片', 'Pictures')
  return (
    <BlackPage title={isNumbered && `${pages.index + 1}/${urls.length}`}>
      <div className={css.body}>
        {!isNumbered && <UnseenTitle>{label}</UnseenTitle>}
        {urls.length ? (
          <QvTabsView
            controller={pages}
            itemCount={urls.length}
            label={label}
            itemBuilder={(i) => <ZoomedPicture source={urls[i]!} number={i + 1} />}
          />
        ) : (
          <p className={css.none}>{text('暂无图片', 'No pictures')}</p>
        )}
      </div>
    </BlackPage>
  )
})

const ZoomedPicture = observer(function ZoomedPicture(props: { source: string; number: number }) {
  const { source, number } = props
  const isCurrent = usePageIsActive()
  const box = useRef<HTMLDivElement>(null)
  const [state, setState] = useState(source.trim() ? 'loading' : 'failed')
  // The limits are asked for through a function because the box doesn't exist yet at this point.
  // With 0.2 to give, a pinch may reach 3 × 1.2 = 3.6 or 0.9 × 0.8 = 0.72 before release brings it
  // back.
  const [view] = useState(() => new PanZoom(() => limitsIn(box.current!), 0.2))
  // Runs on arriving and on leaving, so a picture that was left enlarged is whole again on return.
  useEffect(() => view.zoomTo(1), [isCurrent])
  // The zoom is a product of many factors and may miss 1 by a hair, hence the margin.
  const isZoomed = view.zoom > 1.01
  return (
    <div
      ref={box}
      className={isZoomed ? css.zoomed : css.page}
      {...(state === 'shown' && view.handlers)}
      onDoubleClick={(event) => state === 'shown' && view.zoomTo(isZoomed ? 1 : 2, placeOf(event))}
    >
      {state === 'loading' && <ProgressRing size={32} stroke={3} />}
      <Picture
        className={view.held ? css.held : css.picture}
        style={{ transform: view.transform, opacity: state === 'shown' ? 1 : 0 }}
        source={source}
        alt={text(`第 ${number} 张图片`, `Picture ${number}`)}
        instead={<BrokenPicture />}
        onLoad={() => setState('shown')}
        onFail={() => setState('failed')}
      />
    </div>
  )
})

/**
 * Before loading, or with no `img` at all, the sizes are 0 or undefined. Taking 1 for them gives a
 * square; 0 / 0 would put NaN into the picture's place, as `zoomTo` already runs on mount. A 600 ×
 * 400 picture in a box of 375 × 800 gets 375 × 250.
 */
function limitsIn(box: HTMLElement) {
  const window = { width: box.clientWidth, height: box.clientHeight }
  const { naturalWidth, naturalHeight } = box.querySelector('img') ?? {}
  return { window, picture: fitInto(window, (naturalWidth || 1) / (naturalHeight || 1)), least: 0.9, most: 3 }
}
