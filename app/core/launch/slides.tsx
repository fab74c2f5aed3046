import { useRef, type ReactNode } from 'react'
import css from './slides.module.css'

interface Props {
  slides: ReactNode[]
  /** Told when another slide fills most of the screen. */
  onSelected: (index: number) => void
  /** Above the slides; its styles may follow `--slide`, the position between them. */
  children: ReactNode
}

/** Full-screen pictures to swipe through. */
export function Slides({ slides, onSelected, children }: Props) {
  const selected = useRef(0)
  const follow = ({ currentTarget: row }: React.UIEvent<HTMLElement>) => {
    const position = row.scrollLeft / row.clientWidth
    row.parentElement!.style.setProperty('--slide', String(position))
    const index = Math.round(position)
    if (index !== selected.current) onSelected((selected.current = index))
  }
  return (
    <div className={css.stage}>
      <div className={css.row} onScroll={follow}>
        {slides.map((slide, i) => (
          <div key={i} className={css.slide}>
            {slide}
          </div>
        ))}
      </div>
      {children}
    </div>
  )
}
