import { observer } from 'mobx-react-lite'
import { text } from '../core/language.ts'
import { ContentEmpty } from '../ui/content-status.tsx'

/** Stands in for a page that isn't built yet. */
export const ComingPage = observer(function ComingPage() {
  return <ContentEmpty>{text('敬请期待', 'Coming soon')}</ContentEmpty>
})
