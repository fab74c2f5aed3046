import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef, type PointerEvent } from 'react'
import { text } from '../../core/language.ts'
import type { Way } from '../finger.ts'
import { Picture } from '../picture.tsx'
import { BrokenPicture } from './black-page.tsx'
import css from './crop-editor-view.module.css'
import type { CropEditor } from './crop-editor.ts'
import { placeOf } from './pan-zoom.ts'

const corners = [-1, 1].flatMap((y) => [-1, 1].map((x) => ({ x, y })))

/** The picture is moved and pinched beneath the frame; the frame's corners can be dragged. */
export const CropEditorView = observer(function CropEditorView({
  editor,
  path,
}: {
  editor: CropEditor
  path: string
}) {
  const { view, frame, picture, grip } = editor
  const stage = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    const watcher = new ResizeObserver(([entry]) => editor.resize(entry!.contentRect))
    watcher.observe(stage.current!)
    return () => watcher.disconnect()
  }, [editor])

  const take = (corner: Way, event: PointerEvent) => {
    if (view.held || grip) return
    event.stopPropagation()
    stage.current!.setPointerCapture(event.pointerId)
    editor.takeCorner(corner, placeOf({ ...event, currentTarget: stage.current! }))
  }
  const handlers = grip
    ? {
        onPointerMove: (event: PointerEvent) => event.isPrimary && editor.dragCorner(placeOf(event)),
        onLostPointerCapture: (event: PointerEvent) => event.isPrimary && editor.dropCorner(),
      }
    : {
        ...view.handlers,
        onPointerDown(event: PointerEvent) {
          editor.takePicture()
          view.handlers.onPointerDown(event)
        },
      }

  const isReady = frame.width > 0
  return (
    <div
      ref={stage}
      className={view.held || grip ? css.held : css.stage}
      role="group"
      aria-label={text('移动和缩放图片', 'Move and zoom the picture')}
      tabIndex={0}
      {...(isReady && handlers)}
    >
      <Picture
        className={css.picture}
        style={isReady ? { ...picture, transform: view.transform } : { visibility: 'hidden' }}
        source={path}
        instead={<BrokenPicture />}
        onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) =>
          editor.show({ width: naturalWidth, height: naturalHeight })
        }
      />
      {isReady && (
        <div
          className={css.frame}
          style={{
            width: frame.width,
            height: frame.height,
            transform: `translate(${frame.x}px, ${frame.y}px)`,
          }}
        >
          {corners.map((corner, i) => (
            <span key={i} className={css.corner} onPointerDown={(event) => take(corner, event)} />
          ))}
        </div>
      )}
    </div>
  )
})
