import { useState, type ReactNode } from 'react'
import css from './cross-fade.module.css'

interface Props<Name> {
  /** What is to be seen; each name stands for other content. */
  show: Name
  children: (name: Name) => ReactNode
}

/** Fills its box with one content and fades to the next. */
export function CrossFade<Name extends string>({ show, children }: Props<Name>) {
  const [names, setNames] = useState([show])
  if (names.at(-1) !== show) setNames([...names.filter((name) => name !== show), show])
  return (
    <div className={css.box}>
      {names.map((name) => (
        <div
          key={name}
          className={name !== show ? css.going : names.length > 1 ? css.coming : css.content}
          inert={name !== show}
          onAnimationEnd={(event) => event.target === event.currentTarget && setNames([show])}
        >
          {children(name)}
        </div>
      ))}
    </div>
  )
}
