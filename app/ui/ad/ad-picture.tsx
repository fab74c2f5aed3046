import { useState } from 'react'
import { pictureAddress } from '../../phone/pictures.ts'
import css from './ad.module.css'

/** Fills its box; a plain area while it loads, a broken picture where it fails. */
export function AdPicture({ source }: { source: string }) {
  const [failed, setFailed] = useState('')
  if (failed !== source)
    return (
      <img
        className={css.picture}
        src={pictureAddress(source)}
        loading="lazy"
        decoding="async"
        draggable={false}
        alt=""
        onError={() => setFailed(source)}
      />
    )
  return (
    <svg className={css.broken} viewBox="0 0 24 24" aria-hidden="true">
      <path d="M21 5v6.6l-3-3-4 4-4-4-4 4-3-3V5a2 2 0 0 1 2-2h14a2 2 0 0 1 2 2ZM18 11.4l3 3V19a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-6.6l3 3 4-4 4 4 4-4Z" />
    </svg>
  )
}
