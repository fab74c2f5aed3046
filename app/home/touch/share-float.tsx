import { useEffect, useImperativeHandle, useRef, useState, type MouseEvent, type Ref } from 'react'
import { serviceSite } from '../../content/share/share-link.ts'
import { showAppShareSheet } from '../../content/share/share-sheet.tsx'
import css from './share-float.module.css'

const { VITE_TOUCH_SHARE_URL, VITE_TOUCH_SHARE_INTRO, VITE_TOUCH_SHARE_COVER } = import.meta.env
const link = String(VITE_TOUCH_SHARE_URL ?? `${serviceSite}/touch/share.html`)
const intro = String(VITE_TOUCH_SHARE_INTRO ?? 'Selvora Broadcasting')
const cover = String(VITE_TOUCH_SHARE_COVER ?? 'assets/home_redesign/selvora_touch/share_cover.jpg')

const orb = '/assets/home_redesign/selvora_touch/icons/selvora_share_gradient_orb.gif'
/** How long a list must rest before the button comes back. */
const rest = 250

export interface HomeTouchShareFloatState {
  onScrollActivity(): void
}

/** Shares the international channel. It slides out of the way while a list scrolls. */
export function HomeTouchShareFloat({ ref }: { ref: Ref<HomeTouchShareFloatState> }) {
  const [away, setAway] = useState(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])
  useImperativeHandle(ref, () => ({
    onScrollActivity() {
      setAway(true)
      clearTimeout(timer.current)
      timer.current = setTimeout(() => setAway(false), rest)
    },
  }))

  return (
    <div className={css.place}>
      <button className={away ? css.away : css.orb} aria-label="Share Selvora Touch" onClick={share}>
        <img src={orb} alt="" draggable={false} />
      </button>
    </div>
  )
}

/** A tap that meets the button on its way was meant for the list. */
function share({ currentTarget: button }: MouseEvent<HTMLElement>) {
  const place = button.parentElement!.getBoundingClientRect()
  const way = (place.width + 14) * 1.2
  if (button.getBoundingClientRect().left - place.left > 0.15 * way) return
  void showAppShareSheet(link, 'Selvora Touch', { intro, cover, enablePoster: false })
}
