import { glide } from '../ui/glide.ts'
import type { ServiceBlocks } from './service-blocks.ts'

/** A section becomes the active one this far below the top of the view, and stays it down to the second mark. */
const band = { activates: 8, holds: 16 }

/** The category at the top of the view; none while the recommended apps are there. */
export function serviceActiveAnchor(
  ids: string[],
  activeId: string | undefined,
  offsets: Map<string, number>,
  maxExtent: number,
  position: number,
) {
  if (maxExtent > 0 && position >= maxExtent - 1) return ids.at(-1)
  const below = (id: string) => (offsets.get(id) ?? Infinity) - position
  const isHeld = (id: string) => id === activeId && below(id) > band.activates && below(id) <= band.holds
  return ids.find(isHeld) ?? ids.findLast((id) => below(id) <= band.activates)
}

/** A tap on an anchor. It holds its section at the top while others grow, until the user scrolls. */
interface ServiceScrollTask {
  id?: string
  gliding: boolean
}

/** Ties the anchors of the Services tab to how far its list is scrolled, in both directions. */
export class ServiceAnchors {
  #blocks: ServiceBlocks
  #view?: HTMLElement
  /** Measured when a size changes, so that scrolling lays nothing out. */
  #offsets = new Map<string, number>()
  #end = 0
  #task?: ServiceScrollTask

  constructor(blocks: ServiceBlocks) {
    this.#blocks = blocks
  }

  /** Takes the element that scrolls; its sections name their category in `data-category`. */
  attach(view: HTMLElement) {
    this.#view = view
    const detached = new AbortController()
    const options = { passive: true, signal: detached.signal }
    view.addEventListener('scroll', () => this.scrolled(view), options)
    for (const drag of ['touchmove', 'wheel', 'keydown'])
      view.addEventListener(drag, () => this.hold(), options)
    view.addEventListener('pointermove', ({ buttons }) => buttons && this.hold(), options)
    const sizes = new ResizeObserver(() => this.resized())
    for (const box of [view, view.firstElementChild!]) sizes.observe(box)
    return () => {
      detached.abort()
      sizes.disconnect()
      this.hold()
      this.#view = undefined
    }
  }

  /** Goes to a category, or without one to the top. */
  select(id?: string) {
    this.#blocks.select(id)
    void this.jump(id, 280)
  }

  /** Also for sections that have changed their order, which changes no size. */
  resized() {
    const [view, task] = [this.#view, this.#task]
    if (!view?.clientHeight) return
    const before = this.offsetOf(task?.id)
    this.measure(view)
    if (!task || task.gliding) return
    if (task.id !== this.#blocks.activeId) return this.hold()
    view.scrollTop += this.offsetOf(task.id) - before
    // The list was too short to bring the section to the top.
    if (!this.isAt(view, task)) void this.jump(task.id, 160)
  }

  private async jump(id: string | undefined, duration: number) {
    const view = this.#view
    if (!view) return
    const task = { id, gliding: true }
    this.hold(task)
    const from = view.scrollTop
    await glide(duration, (share) => {
      if (this.#task === task) view.scrollTop = from + (this.stopOf(task) - from) * share
    })
    task.gliding = false
  }

  private scrolled(view: HTMLElement) {
    const task = this.#task
    if (task?.gliding) return
    // The last step of a jump is reported after its end.
    if (task && this.isAt(view, task)) return
    this.hold()
    const blocks = this.#blocks
    const ids = blocks.sections.map(({ id }) => id)
    blocks.activeId = serviceActiveAnchor(ids, blocks.activeId, this.#offsets, this.#end, view.scrollTop)
  }

  /** Without a task the position is the user's again, and the browser's to keep steady. */
  private hold(task?: ServiceScrollTask) {
    this.#task = task
    if (this.#view) this.#view.style.overflowAnchor = task ? 'none' : ''
  }

  private measure(view: HTMLElement) {
    const sections = [...view.querySelectorAll<HTMLElement>('[data-category]')]
    this.#offsets = new Map(sections.map(({ dataset, offsetTop }) => [dataset.category!, offsetTop]))
    this.#end = view.scrollHeight - view.clientHeight
  }

  private offsetOf(id = '') {
    return this.#offsets.get(id) ?? 0
  }

  private stopOf({ id }: ServiceScrollTask) {
    return Math.min(this.offsetOf(id), this.#end)
  }

  private isAt(view: HTMLElement, task: ServiceScrollTask) {
    return Math.abs(view.scrollTop - this.stopOf(task)) <= 1
  }
}
