import { observer } from 'mobx-react-lite'
import type { ComponentProps } from 'react'
import { text } from '../../core/language.ts'
import { Page } from '../../ui/page.tsx'
import css from './vr-pages.module.css'

/** The frame of the catalogue's own pages. */
export const VrPage = (props: ComponentProps<typeof Page>) => (
  <Page background="#f6f8fb" foregroundColor="#172033" {...props} />
)

export const TapToRetry = observer(function TapToRetry({ onRetry }: { onRetry: () => unknown }) {
  return (
    <button className={css.failed} onClick={() => onRetry()}>
      {text('加载失败，点击重试', "Couldn't load. Tap to retry.")}
    </button>
  )
})
