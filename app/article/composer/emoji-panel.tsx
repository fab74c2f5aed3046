import { observer } from 'mobx-react-lite'
import { useDeferredValue, useEffect, useRef } from 'react'
import { text } from '../../core/language.ts'
import { Haptics } from '../../phone/haptics.ts'
import { keepFocus } from '../../ui/text-field/editing.ts'
import css from './emoji-panel.module.css'
import { emoji } from './emoji.ts'

const [longPress, firstRepeat, nextRepeat] = [500, 380, 70]

/** Stands in place of the keyboard. */
export function EmojiPanel({ onPick, onDelete }: { onPick(emoji: string): void; onDelete(): void }) {
  // The rows that can be seen come first.
  const keys = useDeferredValue(emoji, emoji.slice(0, 48))
  return (
    <div className={css.panel} onMouseDown={keepFocus}>
      <div className={css.keys}>
        {keys.map((one) => (
          <button key={one} onClick={() => onPick(one)}>
            {one}
          </button>
        ))}
      </div>
      <BackspaceKey onDelete={onDelete} />
    </div>
  )
}

/** Deletes once for a tap, and on and on while it is held. */
const BackspaceKey = observer(function BackspaceKey({ onDelete }: { onDelete(): void }) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const held = useRef(false)
  const release = () => clearTimeout(timer.current)
  useEffect(() => release, [])

  const strike = () => {
    Haptics.selection()
    onDelete()
  }
  const repeat = () => {
    onDelete()
    timer.current = setTimeout(repeat, nextRepeat)
  }
  const press = () => {
    release()
    held.current = false
    timer.current = setTimeout(() => {
      held.current = true
      strike()
      timer.current = setTimeout(repeat, firstRepeat)
    }, longPress)
  }

  return (
    <button
      className={css.backspace}
      aria-label={text('删除', 'Delete')}
      onPointerDown={press}
      onPointerUp={release}
      onPointerLeave={release}
      onPointerCancel={release}
      onContextMenu={(event) => event.preventDefault()}
      // The click that ends a hold is no tap; a keyboard's has no pointer.
      onClick={({ detail }) => (!held.current || !detail) && strike()}
    >
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path d="M8.5 5H20a1.5 1.5 0 0 1 1.5 1.5v11A1.5 1.5 0 0 1 20 19H8.5l-6-7zM11.5 9.5l5 5M16.5 9.5l-5 5" />
      </svg>
    </button>
  )
})
