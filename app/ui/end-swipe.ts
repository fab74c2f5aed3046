/**
 * For a row that snaps, before it is sent somewhere else. The browser settles a swipe whatever the page
 * does, and adds the rest of the way to the new place, unless the row gets a new box.
 */
export function endSwipe(row: HTMLElement) {
  row.style.display = 'flow-root'
  void getComputedStyle(row).display
  row.style.display = ''
}
