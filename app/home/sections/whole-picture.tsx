import { useRef, useState, type SyntheticEvent } from 'react'
import { useOnScreen } from '../../ui/on-screen.ts'
import { Picture } from '../../ui/picture.tsx'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import css from './whole-picture.module.css'

/** Fills its box with a picture that isn't cut: what it leaves free shows the same picture, blurred. */
export function WholePicture({ source }: { source: string }) {
  const box = useRef<HTMLSpanElement>(null)
  // A ring that nobody sees would still be turned.
  const seen = useOnScreen(box)
  const [loading, setLoading] = useState(Boolean(source))
  const [backdrop, setBackdrop] = useState<string>()
  const show = ({ currentTarget: picture }: SyntheticEvent<HTMLImageElement>) => {
    setBackdrop(picture.src)
    setLoading(false)
  }
  return (
    <span ref={box} className={css.box}>
      {backdrop && <img className={css.backdrop} src={backdrop} decoding="async" alt="" />}
      {seen && loading && <ProgressRing />}
      <Picture
        className={css.picture}
        source={source}
        loading="lazy"
        onLoad={show}
        onFail={() => setLoading(false)}
        instead={<img src="/assets/live/tv/tidewell_mark.png" width={48} height={48} alt="" />}
      />
    </span>
  )
}
