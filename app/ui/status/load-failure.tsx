import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { PageNote, TextButton } from './page-note.tsx'

export const loadFailedText = () => text('加载失败，请重试', "Couldn't load. Try again")

/** What went wrong, with "retry" under it, in the middle of a column's free room. */
export const LoadFailure = observer(function LoadFailure(props: {
  children?: string
  onRetry?: () => unknown
  retryText?: string
}) {
  const { children, onRetry, retryText = text('重试', 'Retry') } = props
  return (
    <PageNote alert action={onRetry && <TextButton onTap={onRetry}>{retryText}</TextButton>}>
      {children || loadFailedText()}
    </PageNote>
  )
})

/** One line that tells of the failure and is its button. */
export const TapToRetry = observer(function TapToRetry({ onRetry }: { onRetry: () => unknown }) {
  const label = text('加载失败，点击重试', "Couldn't load. Tap to retry.")
  return <PageNote alert action={<TextButton onTap={onRetry}>{label}</TextButton>} />
})
