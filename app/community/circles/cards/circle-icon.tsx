import type { CSSProperties } from 'react'
import css from './circle-icon.module.css'

type Name = 'members' | 'chevron_right' | 'plus_blue' | 'crown_white'

/** One of the circles' icons, in the colour of its text. The size is a design length. */
export const CircleIcon = ({ name, size }: { name: Name; size: number }) => (
  <i
    className={css.icon}
    style={{ '--size': size, maskImage: `url(/assets/icons/interest_circle/${name}.png)` } as CSSProperties}
  />
)
