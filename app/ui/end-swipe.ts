import { isWebKit } from '../phone/web-kit.ts'

/**
 * For a row that snaps, before it is sent somewhere else. The browser settles a swipe whatever the page
 * does, and adds the rest of the way to the new place, unless the row gets a new box. WebKit does neither, and
 * its lists inside a new box forget how high their rows are.
 */
export function endSwipe(row: HTMLElement) {
  if (isWebKit) return
  row.style.display = 'flow-root'
  void getComputedStyle(row).display
  row.style.display = ''
}
