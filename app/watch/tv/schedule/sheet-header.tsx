import { observer } from 'mobx-react-lite'
import { text } from '../../../core/language.ts'
import { usePullToClose } from '../../../ui/modals/pull-to-close.ts'
import { ChannelIcon } from '../../channels/channel-icon.tsx'
import css from './schedule-sheet.module.css'

/** A sheet's title. The chevron closes the sheet, and so does pulling the title down. */
export const SheetHeader = observer(function SheetHeader(props: { title: string; onClose: () => void }) {
  const finger = usePullToClose(props.onClose)
  return (
    <header className={css.header}>
      <h2 {...finger}>{props.title}</h2>
      <button aria-label={text('关闭', 'Close')} onClick={props.onClose}>
        <ChannelIcon name="down" size={24} />
      </button>
    </header>
  )
})
