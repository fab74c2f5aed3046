import { Face } from '../home/creators/views/avatar.tsx'
import css from './mine-avatar.module.css'

/** The user's round picture; its size is a design length. */
export const MineAvatar = ({ source = '', size }: { source?: string; size: number }) => (
  <span className={css.avatar} style={{ width: `calc(${size} * var(--px))` }}>
    <Face source={source} />
  </span>
)
