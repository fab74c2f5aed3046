/*
 * Joins the chat feed to the lanes and leaves the movement to CSS. The lanes hear the feed as long
 * as the layer is mounted, but take messages only while it is enabled. Their items are observable,
 * so a launch or a landing renders the spans anew.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState, type CSSProperties } from 'react'
import type { Listeners } from '../../../core/listeners.ts'
import { QvSize } from '../../../core/screen/size.ts'
import type { LiveChatMessage } from '../chat/chat-messages.ts'
import { DanmakuLanes, flightTime } from './danmaku-lanes.ts'
import css from './danmaku-layer.module.css'

interface Props {
  enabled: boolean
  feed: Listeners<LiveChatMessage>
}

let ruler: CanvasRenderingContext2D | undefined

/**
 * The lanes time their gaps by this width, so the font here has to match the one the spans are
 * drawn in.
 */
function measure(text: string) {
  ruler ??= document.createElement('canvas').getContext('2d')!
  ruler.font = `500 ${QvSize.px(15)}px sans-serif`
  return ruler.measureText(text).width
}

/** Flies new lines of the chat over the picture, from right to left. */
export const LiveRoomDanmakuLayer = observer(function LiveRoomDanmakuLayer({ enabled, feed }: Props) {
  const layer = useRef<HTMLDivElement>(null)
  const [lanes] = useState(() => new DanmakuLanes(measure, () => QvSize.scale))
  useEffect(() => feed.add((message) => lanes.onMessage(message)), [feed, lanes])
  useEffect(() => {
    if (!enabled) return undefined
    // A width of 0, as of a hidden box, keeps the last one known.
    const sizes = new ResizeObserver(
      ([size]) => (lanes.layerWidth = size?.contentRect.width || lanes.layerWidth),
    )
    sizes.observe(layer.current!)
    lanes.enableFromNow()
    return () => {
      sizes.disconnect()
      lanes.disable()
    }
  }, [enabled, lanes])

  return (
    <div ref={layer} className={css.layer} aria-hidden="true">
      {lanes.activeItems.map(({ id, text, lane, startX, endX }) => {
        // The animation lasts as long as the lanes keep the item, and the key by id lets it run on
        // undisturbed when others come or go.
        const flight = {
          '--lane': lane,
          '--from': `${startX}px`,
          '--to': `${endX}px`,
          animationDuration: `${flightTime}ms`,
        }
        return (
          <span key={id} style={flight as CSSProperties}>
            {text}
          </span>
        )
      })}
    </div>
  )
})
