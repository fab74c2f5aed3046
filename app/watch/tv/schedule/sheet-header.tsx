import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { text } from '../../../core/language.ts'
import { useFinger } from '../../../ui/finger.ts'
import { TvIcon } from '../tv-icon.tsx'
import css from './schedule-sheet.module.css'

/** A sheet's title. The chevron closes the sheet, and so does pulling the title down, far or fast. */
export const SheetHeader = observer(function SheetHeader(props: { title: string; onClose: () => void }) {
  const pull = useRef({ since: 0, way: 0 })
  const finger = useFinger({
    down: (time) => (pull.current = { since: time, way: 0 }),
    drag: ({ y }) => (pull.current.way = y),
    up(time) {
      const { since, way } = pull.current
      if (way > 48 || way / (time - since) > 0.7) props.onClose()
    },
    tap() {},
  })
  return (
    <header className={css.header}>
      <h2 {...finger}>{props.title}</h2>
      <button aria-label={text('关闭', 'Close')} onClick={props.onClose}>
        <TvIcon name="down" size={24} />
      </button>
    </header>
  )
})
