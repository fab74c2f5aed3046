import { useState } from 'react'
import { pictureAddress } from '../../phone/pictures.ts'
import css from './backdrop.module.css'

/** Fills its sheet from the top with a picture; shows nothing when there is none that loads. */
export function CoverPicture({ source }: { source: string }) {
  const [failed, setFailed] = useState('')
  if (!source || failed === source) return null
  return (
    <img
      className={css.cover}
      src={pictureAddress(source)}
      alt=""
      draggable={false}
      onError={() => setFailed(source)}
    />
  )
}
