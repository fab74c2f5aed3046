/*
 * Joins an editor, which holds the frame and the picture's place, to a button that saves the cut.
 * A tap hands the editor's current rectangle to `saveCrop`, and its answer becomes the result of
 * the page, whether that is a path or an error in words.
 */
import { useState } from 'react'
import { text } from '../../core/language.ts'
import type { Layer } from '../../core/navigator/layer.ts'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { useController } from '../../core/registry.ts'
import { ProgressRing } from '../status/progress-ring.tsx'
import { BlackPage } from './black-page.tsx'
import { CropEditorView } from './crop-editor-view.tsx'
import { CropEditor } from './crop-editor.ts'
import css from './image-crop-page.module.css'
import { saveCrop } from './save-crop.ts'

interface Props {
  imagePath: string
  aspectRatio: number
  /** The page that the cut belongs to. */
  owner: Layer
}

/** Cuts a picture to a fixed shape and closes with an `InterestCropResult`. */
export function InterestImageCropPage({ imagePath, aspectRatio, owner }: Props) {
  const layer = useLayer()
  const editor = useController(() => new CropEditor(aspectRatio))
  const [saving, setSaving] = useState(false)
  const save = async () => {
    setSaving(true)
    // The cut is filed under `owner`, as this page is gone once it closes. Naming `layer` closes
    // this page, whatever lies on top by then.
    QvNavigator.close(layer, await saveCrop(imagePath, editor.cropRect, owner))
  }
  const label = text('完成', 'Done')
  const done = (
    <button className={css.done} aria-label={label} aria-busy={saving} disabled={saving} onClick={save}>
      {saving ? <ProgressRing size={18} /> : label}
    </button>
  )
  return (
    <BlackPage title={text('裁切图片', 'Crop picture')} actions={done} trailingWidth={56}>
      <CropEditorView editor={editor} path={imagePath} />
    </BlackPage>
  )
}
