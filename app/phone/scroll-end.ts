/** Longer than a busy page pauses in the middle of a scroll. */
const rest = 200

/** Safari doesn't tell by itself before version 26.2 that something has come to rest. */
export function tellScrollEnds() {
  if ('onscrollend' in window) return
  const resting = new WeakMap<EventTarget, ReturnType<typeof setTimeout>>()
  const onScroll = ({ target }: Event) => {
    clearTimeout(resting.get(target!))
    const tell = () => target!.dispatchEvent(new Event('scrollend'))
    resting.set(target!, setTimeout(tell, rest))
  }
  addEventListener('scroll', onScroll, { capture: true, passive: true })
}
