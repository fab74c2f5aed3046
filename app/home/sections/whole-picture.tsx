import { useRef, useState, type SyntheticEvent } from 'react'
import { useOnScreen } from '../../ui/on-screen.ts'
import { Picture } from '../../ui/picture.tsx'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import css from './whole-picture.module.css'

/** Fills its box with a picture that isn't cut: what it leaves free shows the same picture, blurred. */
export function WholePicture({ source }: { source: string }) {
  const backdrop = useRef<HTMLCanvasElement>(null)
  // A ring that nobody sees would still be turned.
  const seen = useOnScreen(backdrop)
  const [loading, setLoading] = useState(Boolean(source))
  const show = ({ currentTarget: picture }: SyntheticEvent<HTMLImageElement>) => {
    drawSmall(backdrop.current!, picture)
    setLoading(false)
  }
  return (
    <span className={css.box}>
      <canvas ref={backdrop} width={18} height={32} />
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

/** So few pixels need hardly any blurring; the browser smooths them as it enlarges them. */
function drawSmall(canvas: HTMLCanvasElement, picture: HTMLImageElement) {
  const { width, height } = canvas
  const scale = 1.15 * Math.max(width / picture.naturalWidth, height / picture.naturalHeight)
  const [w, h] = [picture.naturalWidth * scale, picture.naturalHeight * scale]
  const context = canvas.getContext('2d')!
  context.filter = 'blur(2px)'
  context.drawImage(picture, (width - w) / 2, (height - h) / 2, w, h)
}
