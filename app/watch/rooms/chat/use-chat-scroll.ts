import { useEffect, useRef } from 'react'
import type { RoomChat } from './room-chat.ts'

/** This close to its end, the list still follows. */
const nearEnd = 48
/** Lines that come faster would only restart the glide. */
const glideTime = 300

/** Keeps a list at its end while lines come and the keyboard moves it, until the reader scrolls up. */
export function useChatScroll(chat: RoomChat) {
  const list = useRef<HTMLDivElement>(null)

  useEffect(() => {
    const box = list.current!
    const distance = () => box.scrollHeight - box.clientHeight - box.scrollTop
    let lastTop = 0
    let lastHeight = 0
    let followedAt = -Infinity
    let touched = false

    const follow = () => {
      if (!chat.atBottom || touched) return
      const glides = performance.now() - followedAt > glideTime && distance() < box.clientHeight / 2
      followedAt = performance.now()
      box.scrollTo({ top: box.scrollHeight, behavior: glides ? 'smooth' : 'instant' })
    }
    // The end also moves away when lines come, and the list goes up with the oldest that go: only another way up is
    // the reader's.
    const onScroll = () => {
      if (distance() <= nearEnd) chat.setAtBottom(true)
      else if (box.scrollTop < lastTop && box.scrollHeight >= lastHeight) chat.setAtBottom(false)
      lastTop = box.scrollTop
      lastHeight = box.scrollHeight
    }
    const onTouch = ({ touches }: TouchEvent) => {
      touched = touches.length > 0
      if (distance() > nearEnd) follow()
    }

    const sizes = new ResizeObserver(follow)
    sizes.observe(box)
    sizes.observe(box.firstElementChild!)
    const ended = new AbortController()
    const options = { passive: true, signal: ended.signal }
    box.addEventListener('scroll', onScroll, options)
    for (const type of ['touchstart', 'touchend', 'touchcancel'] as const)
      box.addEventListener(type, onTouch, options)
    return () => {
      sizes.disconnect()
      ended.abort()
    }
  }, [chat])

  const scrollToLatest = () => {
    chat.setAtBottom(true)
    list.current?.scrollTo({ top: list.current.scrollHeight })
  }
  return { list, scrollToLatest }
}
