/** Less is a click with an unsteady hand. */
const slack = 8

/** At a desk, the mouse swipes like a finger: it drags whatever scrolls sideways. */
export function swipeWithMouse() {
  addEventListener('dragstart', (event) => event.preventDefault())
  addEventListener('pointerdown', (event) => {
    const row = event.pointerType === 'mouse' && event.button === 0 && rowAt(event.target as Element)
    if (row) drag(row, event.clientX)
  })
}

/** The row that a finger would move here: pages with gestures of their own keep it away by `touch-action`. */
function rowAt(target: Element): HTMLElement | undefined {
  if (target.closest('input, textarea, video')) return undefined
  for (let box: Element | null = target; box; box = box.parentElement) {
    const { overflowX, touchAction } = getComputedStyle(box)
    if (/auto|scroll/.test(overflowX) && box.scrollWidth > box.clientWidth + 1) return box as HTMLElement
    if (!/auto|pan-x|manipulation/.test(touchAction)) return undefined
  }
  return undefined
}

/** Lets the row of the last swipe snap again. */
let endGlide = () => {}

function drag(row: HTMLElement, from: number) {
  const start = row.scrollLeft
  let hasPages = false
  const released = new AbortController()
  const { signal } = released
  let way = 0

  const move = ({ clientX }: PointerEvent) => {
    if (!way) {
      if (Math.abs(from - clientX) < slack) return
      endGlide()
      hasPages = getComputedStyle(row).scrollSnapType.includes('mandatory')
    }
    way = from - clientX
    row.style.scrollSnapType = 'none'
    row.scrollLeft = start + way
  }
  const release = () => {
    released.abort()
    if (!way) return
    swallowClick()
    if (hasPages) turnPage(row, start, way)
    // Snapping would cut the glide short.
    const timer = setTimeout(() => endGlide(), 500)
    endGlide = () => {
      clearTimeout(timer)
      row.style.scrollSnapType = ''
    }
  }
  addEventListener('pointermove', move, { signal })
  for (const type of ['pointerup', 'pointercancel']) addEventListener(type, release, { signal })
}

/** Goes on to the next page, or back to the one that was hardly left. */
function turnPage(row: HTMLElement, start: number, way: number) {
  // Where the neighbours show at the edges, the row keeps that room as its padding.
  const page = row.clientWidth - 2 * Number.parseFloat(getComputedStyle(row).paddingLeft)
  const turned = Math.abs(way) > page / 5 ? Math.sign(way) : 0
  row.scrollTo({ left: (Math.round(start / page) + turned) * page, behavior: 'smooth' })
}

/** The end of a swipe is no tap. */
export function swallowClick() {
  const swallow = (event: Event) => event.stopPropagation()
  addEventListener('click', swallow, { capture: true })
  setTimeout(() => removeEventListener('click', swallow, { capture: true }))
}
