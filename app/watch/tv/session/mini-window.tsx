/*
 * Floats the picture over the page and lets a finger drag it. TvMiniOverlay measures the room, and
 * MiniWindow derives the bounds from it and draws the window at its resting place plus the present
 * drag. The release stores the snapped corner in session.miniOffset, so the place outlives this
 * component.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { letGoOfWriting } from '../../../content/watch-entry-request.ts'
import { text } from '../../../core/language.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { AutoHide } from '../../../media/controls/auto-hide.ts'
import { PlayButton, PlayerButton } from '../../../media/controls/player-buttons.tsx'
import { useFinger, type Way } from '../../../ui/finger.ts'
import { TvMiniBounds } from './mini-bounds.ts'
import type { SessionProps } from './tv-playback-session.ts'
import css from './tv-surfaces.module.css'
import { TvVideoSurface } from './video-surface.tsx'

/** The picture in a small window over any page, while its own place is scrolled away. */
export function TvMiniOverlay({ session }: SessionProps) {
  const room = useRef<HTMLDivElement>(null)
  const [size, setSize] = useState<{ width: number; height: number }>()
  useLayoutEffect(() => {
    // The room shrinks with the keyboard too.
    const measure = () => setSize(room.current!.getBoundingClientRect())
    const watcher = new ResizeObserver(measure)
    watcher.observe(room.current!)
    // Measures within the layout effect, so the window is there at the first paint without waiting
    // for the observer.
    measure()
    return () => watcher.disconnect()
  }, [])
  return (
    <div ref={room} className={css.room}>
      {size && <MiniWindow session={session} room={size} />}
    </div>
  )
}

const MiniWindow = observer(function MiniWindow(
  props: SessionProps & { room: { width: number; height: number } },
) {
  const { session, room } = props
  const { player } = session
  const bounds = new TvMiniBounds(room, QvNavigator.pages.length === 1)
  // Clamped at each drawing and not written back: when the keyboard shrinks the room the window
  // moves up, and it returns to its stored place afterwards.
  const resting = bounds.clamp(session.miniOffset ?? bounds.fallback)
  const [way, setWay] = useState<Way>()
  // The same drag as way, but readable at once in up, without waiting for a drawing.
  const lastWay = useRef<Way>(undefined)
  // A drag is a distance from the resting place, not a point in the room.
  const moved = ({ x, y }: Way) => bounds.clamp({ x: resting.x + x, y: resting.y + y })
  const controls = useControls()
  const finger = useFinger({
    // Cleared at each touch, so that a mere tap stores no new place.
    down: () => (lastWay.current = undefined),
    drag: (way) => setWay((lastWay.current = way)),
    up() {
      // In a room of 400 by 800 above the tab bar, the window rests at 196, 614.25. A drag by
      // -100, -200 brings it to 96, 414.25, left of the middle at 106, so it snaps to 16, 414.25.
      if (lastWay.current) session.miniOffset = bounds.snap(moved(lastWay.current))
      setWay(undefined)
    },
    tap: controls.show,
  })
  const { x, y } = way ? moved(way) : resting
  // After an error the handle and the controls go, so they don't cover the surface. The window
  // then can't be dragged, but its close button stays.
  const failed = player.phase === 'error'
  return (
    <div
      className={css.mini}
      style={{ width: bounds.width, height: bounds.height, translate: `${x}px ${y}px` }}
      data-dragged={way !== undefined}
    >
      <TvVideoSurface player={player} />
      {!failed && <button className={css.handle} aria-label={text('电视小窗', 'TV window')} {...finger} />}
      {!failed && controls.visible && (
        <div className={css.miniControls} onClick={controls.show}>
          <PlayButton box={44} playing={player.wantsToPlay} onClick={() => player.togglePlay()} />
          <PlayerButton
            box={44}
            icon="returnToPage"
            label={text('返回播放', 'Back to the page')}
            onClick={() => {
              session.returnToSource()
              letGoOfWriting()
            }}
          />
        </div>
      )}
      <PlayerButton
        className={css.close}
        box={28}
        size={18}
        icon="close"
        label={text('关闭', 'Close')}
        onClick={() => session.stop()}
      />
    </div>
  )
})

/** They show only after a tap. */
function useControls() {
  // The initialiser runs once per mounted window, so redraws keep the same AutoHide. It is hidden
  // before the first drawing, and its condition lets it hide even while the player is paused.
  const [controls] = useState(() => {
    const controls = new AutoHide(() => true)
    controls.hide()
    return controls
  })
  useEffect(() => () => controls.stop(), [controls])
  return controls
}
