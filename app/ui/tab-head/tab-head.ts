const px = (length: number) => `calc(${length} * var(--px))`

/** The measures that the blue heads of the main tabs share, as style lengths. */
export const homeTabHead = {
  totalHeight: 'calc(env(safe-area-inset-top) + 81 * var(--px))',
  titleRowHeight: px(44),
  indicatorWidth: px(16),
  indicatorHeight: px(3),
  indicatorRadius: px(1.5),
}

/** Brings a tab to the middle of its row, as far as the row scrolls. */
export function homeScrollCategoryTabIntoView(row: HTMLElement, tab: HTMLElement, animate: boolean) {
  const left = tab.offsetLeft + tab.offsetWidth / 2 - row.clientWidth / 2
  row.scrollTo({ left, behavior: animate ? 'smooth' : 'instant' })
}
