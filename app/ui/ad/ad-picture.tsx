import { Picture } from '../picture.tsx'
import css from './ad.module.css'

/** Fills its box; a plain area while it loads, a broken picture where it fails. */
export const AdPicture = ({ source }: { source: string }) => (
  <Picture className={css.picture} source={source} loading="lazy" instead={<Broken />} />
)

const Broken = () => (
  <svg className={css.broken} viewBox="0 0 24 24" aria-hidden="true">
    <path d="M21 5v6.6l-3-3-4 4-4-4-4 4-3-3V5a2 2 0 0 1 2-2h14a2 2 0 0 1 2 2ZM18 11.4l3 3V19a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-6.6l3 3 4-4 4 4 4-4Z" />
  </svg>
)
