/** How near to the edge of the view a dragging finger scrolls it. */
const edge = 60

/** What scrolls the element up and down. */
export function scrollerOf(element: HTMLElement): HTMLElement | undefined {
  for (let box = element.parentElement; box; box = box.parentElement)
    if (['auto', 'scroll'].includes(getComputedStyle(box).overflowY)) return box
  return undefined
}

/** Scrolls a little when the finger is near the view's upper or lower edge; the nearer, the faster. */
export function scrollAtEdge(view: HTMLElement | undefined, grid: HTMLElement, finger: number) {
  if (!view) return
  const { top, bottom } = view.getBoundingClientRect()
  // Beyond the grid's end, the lifted tile itself would make ever more room to scroll into.
  const ahead = Math.max(0, grid.getBoundingClientRect().bottom - bottom)
  const down = Math.min(Math.max(0, finger - bottom + edge), ahead)
  view.scrollTop += (Math.min(0, finger - top - edge) + down) / 6
}
