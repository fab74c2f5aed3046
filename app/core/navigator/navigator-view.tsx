import { observer } from 'mobx-react-lite'
import {
  createContext,
  useContext,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { wantsLessMotion } from '../../phone/less-motion.ts'
import { painted } from '../../phone/waiting.ts'
import { isFields } from '../server/fields.ts'
import { useFocus } from './focus.ts'
import type { Layer, Motion } from './layer.ts'
import css from './navigator.module.css'
import { QvNavigator } from './navigator.ts'

const LayerContext = createContext<Layer | undefined>(undefined)

/** The page or overlay that holds the calling view: its arguments, its way to close. */
export function useLayer() {
  const layer = useContext(LayerContext)
  if (!layer) throw new Error('Outside of the navigator')
  return layer
}

/** What the page's opener told it. A link from a server can open any page, and tells it nothing. */
export function useArguments<Arguments extends object>(): Partial<Arguments> {
  const given = useLayer().arguments
  return isFields(given) ? (given as Partial<Arguments>) : {}
}

/** Asked when the user wants to go back; answers true when the page stays open. */
export function useBackGuard(guard: () => boolean) {
  const layer = useLayer()
  const ask = useEffectEvent(guard)
  useEffect(() => layer.guard(() => ask()), [layer])
}

/** What Escape does while the calling view stands, if not what it does by itself. */
export function useEscape(act: (() => void) | undefined) {
  const layer = useLayer()
  useEffect(() => layer.hearEscape(act))
}

/** While it `holds` something unsent, a page is spared when others close in bulk, and a reload asks first. */
export function useUnsentWriting(holds: () => boolean) {
  const layer = useLayer()
  const ask = useEffectEvent(holds)
  useEffect(() => {
    layer.watchWriting(() => ask())
    const warn = (unloading: Event) => void (!layer.leaving && ask() && unloading.preventDefault())
    addEventListener('beforeunload', warn)
    return () => removeEventListener('beforeunload', warn)
  }, [layer])
}

const keyframes: Record<Motion, Keyframe[]> = {
  none: [],
  right: [{ transform: 'translateX(100%)' }, { transform: 'none' }],
  up: [{ transform: 'translateY(100%)' }, { transform: 'none' }],
  zoom: [{ transform: 'scale(0)' }, { transform: 'none' }],
  fade: [{ opacity: 0, easing: 'ease-out' }, { opacity: 1 }],
  grow: [
    { opacity: 0, transform: 'scale(0.92)', easing: 'ease-out' },
    { opacity: 1, transform: 'none' },
  ],
}

/** `covered` while something that isn't of the navigator takes the whole screen. */
export const NavigatorView = observer(function NavigatorView({ covered }: { covered: boolean }) {
  const { layers, top } = QvNavigator
  const covering = layers.findLastIndex((layer) => layer.isPage && layer.arrived && !layer.leaving)
  useEffect(() => {
    addEventListener('keydown', hearEscape)
    return () => removeEventListener('keydown', hearEscape)
  }, [])
  return layers.map((layer, i) => (
    <LayerView key={layer.id} layer={layer} hidden={i < covering} onTop={layer === top} covered={covered} />
  ))
})

function hearEscape({ key, repeat, isComposing, defaultPrevented }: KeyboardEvent) {
  if (key === 'Escape' && !repeat && !isComposing && !defaultPrevented) QvNavigator.escape()
}

interface LayerProps {
  layer: Layer
  hidden: boolean
  onTop: boolean
  covered: boolean
}

const LayerView = observer(function LayerView({ layer, hidden, onTop, covered }: LayerProps) {
  const content = useRef<HTMLDivElement>(null)
  const barrier = useRef<HTMLDivElement>(null)
  useMotion(layer, content, layer.motion, () => (layer.leaving ? QvNavigator.gone(layer) : layer.arrive()))
  useMotion(layer, barrier, 'fade')
  useFocus(layer, content, onTop && !covered)
  const inert = useCovered(onTop) || layer.leaving
  return (
    <div className={hidden ? css.hidden : css.layer} inert={inert} data-route={layer.name} data-top={onTop}>
      {layer.barrier && (
        <div
          ref={barrier}
          className={css.barrier}
          style={{ background: layer.barrier.color }}
          onClick={() => layer.barrier?.dismissible && QvNavigator.maybePop()}
        />
      )}
      <div ref={content} className={layer.isPage ? css.page : css.overlay} tabIndex={-1}>
        <LayerContext value={layer}>{layer.view}</LayerContext>
      </div>
    </div>
  )
})

/** Plays the way in at once and, when the layer leaves, the same way back from wherever it is. */
function useMotion(
  layer: Layer,
  box: React.RefObject<HTMLElement | null>,
  motion: Motion,
  ended?: () => void,
) {
  const animation = useRef<Animation | undefined>(undefined)
  useLayoutEffect(() => {
    if (!box.current || layer.arrived) return
    // WebKit never tells the end of a way back that takes no time.
    const duration = motion === 'none' && !layer.barrier ? 1 : layer.duration
    const way = keyframes[motion !== 'none' && wantsLessMotion() ? 'fade' : motion]
    animation.current = box.current.animate(way, { duration, fill: 'backwards' })
    if (ended) animation.current.onfinish = ended
    drawUntilOver(animation.current)
  }, [])
  useLayoutEffect(() => {
    if (!layer.leaving) return
    if (!animation.current) return ended?.()
    animation.current.reverse()
    drawUntilOver(animation.current)
  }, [layer.leaving])
}

/** An animation's end is only told with a frame, and where nothing else moves the browser draws none. */
function drawUntilOver(animation: Animation) {
  if (animation.playState === 'running') requestAnimationFrame(() => drawUntilOver(animation))
}

/**
 * Whether the layer lies beneath another, told a frame late: an inert page is styled and painted anew, which
 * would hold up the first frame of what covers it. That takes all touches from the start.
 */
function useCovered(onTop: boolean) {
  const [covered, setCovered] = useState(false)
  useEffect(() => {
    if (onTop) return
    let holds = true
    void painted().then(() => holds && setCovered(true))
    return () => {
      holds = false
      setCovered(false)
    }
  }, [onTop])
  return covered && !onTop
}
