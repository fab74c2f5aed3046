import { observer } from 'mobx-react-lite'
import { text } from '../core/language.ts'
import { PageNote, TextButton } from '../ui/status/page-note.tsx'

interface Props {
  onRetry: () => unknown
}

/** One line that tells of the failure and is its button. */
export const TapToRetry = observer(function TapToRetry({ onRetry }: Props) {
  const label = text('加载失败，点击重试', "Couldn't load. Tap to retry.")
  return <PageNote alert action={<TextButton onTap={onRetry}>{label}</TextButton>} />
})

/** What went wrong, with "retry" under it. */
export const LoadFailure = observer(function LoadFailure(props: Partial<Props> & { children?: string }) {
  const { onRetry, children = text('加载失败，请重试', "Couldn't load. Try again") } = props
  return (
    <PageNote alert action={onRetry && <TextButton onTap={onRetry}>{text('重试', 'Retry')}</TextButton>}>
      {children}
    </PageNote>
  )
})
