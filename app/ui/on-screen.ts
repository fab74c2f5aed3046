import { useEffect, useState, type RefObject } from 'react'

/** Whether a view can be seen now: not scrolled away, on no covered page or tab, the app in the foreground. */
export function useOnScreen(view: RefObject<Element | null>) {
  const [seen, setSeen] = useState(false)
  useEffect(() => {
    let inside = false
    const tell = () => setSeen(inside && !document.hidden)
    const watcher = new IntersectionObserver((changes) => {
      inside = changes.at(-1)?.isIntersecting ?? false
      tell()
    })
    watcher.observe(view.current!)
    document.addEventListener('visibilitychange', tell)
    return () => {
      watcher.disconnect()
      document.removeEventListener('visibilitychange', tell)
    }
  }, [])
  return seen
}
