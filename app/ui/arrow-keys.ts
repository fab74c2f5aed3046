import type { KeyboardEvent } from 'react'

/** Which way a keyboard's arrow leads: 1 to the right or downwards, -1 back, and 0 for every other key. */
export function arrowWay({ key, altKey, ctrlKey, metaKey }: KeyboardEvent, upright = false) {
  // With one of these, it is the browser's own back and forward.
  if (altKey || ctrlKey || metaKey) return 0
  const [back, on] = upright ? ['ArrowUp', 'ArrowDown'] : ['ArrowLeft', 'ArrowRight']
  return Number(key === on) - Number(key === back)
}

/** What a browser scrolls with each press. */
const step = 40

/**
 * For a pager whose pages are chosen elsewhere. An arrow that a row in a page has no use for would turn the pager,
 * and throw a reader into another channel.
 */
export function keepArrowsInside(event: KeyboardEvent<HTMLElement>) {
  const way = arrowWay(event)
  const target = event.target as HTMLElement
  if (!way || event.defaultPrevented || target.matches('input, textarea, select, [contenteditable]')) return
  event.preventDefault()
  rowAround(target, event.currentTarget)?.scrollBy({ left: way * step, behavior: 'smooth' })
}

function rowAround(element: HTMLElement, pager: HTMLElement): HTMLElement | undefined {
  if (element === pager) return undefined
  const isWider = element.scrollWidth > element.clientWidth
  if (isWider && /auto|scroll/.test(getComputedStyle(element).overflowX)) return element
  return rowAround(element.parentElement!, pager)
}
