import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useSyncExternalStore, type RefObject } from 'react'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { AppLifecycle } from '../../phone/lifecycle.ts'
import { usePageIsActive } from '../../ui/tabs/tabs-page-scope.ts'
import css from './lumio-float.module.css'

interface Props {
  /** The list whose scrolling sends the figure away. */
  scroller: RefObject<HTMLElement | null>
}

const returnDelay = 250
/** Where the figure is after 15 % of its slide. From there on, a tap was meant for the list. */
const tappableShift = 34

/** The assistant, waving at the edge of the page while that is before the user's eyes. */
export const HomeLumioFloat = observer(function HomeLumioFloat({ scroller }: Props) {
  const isOnTop = useLayer() === QvNavigator.top && QvNavigator.mainTabIndex === 0
  const isActive = usePageIsActive() ?? true
  const lifecycle = useSyncExternalStore(AppLifecycle.listen, () => AppLifecycle.state ?? 'resumed')
  return isOnTop && isActive && lifecycle === 'resumed' && <Figure scroller={scroller} />
})

function Figure({ scroller }: Props) {
  const figure = useRef<HTMLButtonElement>(null)
  useEffect(() => {
    const list = scroller.current!
    let showTimer: ReturnType<typeof setTimeout> | undefined
    const slide = (away: boolean) => figure.current?.classList.toggle(css.away!, away)
    const onScrollActivity = () => {
      clearTimeout(showTimer)
      slide(true)
      // A list that is moved by a change of its content tells no end.
      showTimer = setTimeout(() => slide(false), 2000)
    }
    const onScrollIdle = () => {
      clearTimeout(showTimer)
      showTimer = setTimeout(() => slide(false), returnDelay)
    }
    list.addEventListener('scroll', onScrollActivity, { passive: true })
    list.addEventListener('scrollend', onScrollIdle)
    return () => {
      clearTimeout(showTimer)
      list.removeEventListener('scroll', onScrollActivity)
      list.removeEventListener('scrollend', onScrollIdle)
    }
  }, [scroller])

  const openAi = () => {
    const shift = Number.parseFloat(getComputedStyle(figure.current!).translate) || 0
    if (shift <= tappableShift) void QvNavigator.push('/ai-assistant')
  }
  return (
    <div className={css.edge}>
      <button ref={figure} className={css.figure} aria-label="Lumio" onClick={openAi}>
        <img src="/assets/images/lumio/ip/lumio-float-wave.webp" width={60} alt="" draggable={false} />
      </button>
    </div>
  )
}
