import { startTransition } from 'react'

/** A list of more stretches gives up its far rows: collecting garbage stalls a page for as long as it is big. */
const shortList = 4

interface Group {
  /** Hears the height that it must keep without its rows, and nothing when they are wanted again. */
  vacate(height?: number): void
  isVacant?: boolean
}

/** Follows which stretches of a list the browser draws. They and their neighbours keep their rows. */
export class NearRows {
  #stretches = new Map<Element, { isDrawn: boolean }>()
  #groups = new Map<Element, Group>()
  /** The groups that are to lose their rows or get them back, one a frame. */
  #waiting: Element[] = []
  /** Those that have never had any go first. */
  #coming = new Set<() => void>()
  #isAtWork = false

  get isEmpty() {
    return !this.#groups.size
  }

  watchStretch = (stretch: HTMLElement | null) => {
    if (!stretch) return
    const state = { isDrawn: false }
    const changed = (event: Event) => {
      const isDrawn = !(event as ContentVisibilityAutoStateChangeEvent).skipped
      const isOwn = event.target === stretch
      if (isOwn) state.isDrawn = isDrawn
      // A page that is hidden keeps what it has.
      if (!isDrawn) return
      if (isOwn) this.#settle()
      else fetchPicturesAround(event.target as Element)
    }
    stretch.addEventListener('contentvisibilityautostatechange', changed, true)
    this.#stretches.set(stretch, state)
    return () => {
      stretch.removeEventListener('contentvisibilityautostatechange', changed, true)
      this.#stretches.delete(stretch)
    }
  }

  watchGroup(group: Element, vacate: Group['vacate']) {
    this.#groups.set(group, { vacate })
    return () => void this.#groups.delete(group)
  }

  awaitTurn(build: () => void) {
    this.#coming.add(build)
    this.#goOn()
    return () => void this.#coming.delete(build)
  }

  #settle() {
    const isDrawn = (stretch: Element | null) => Boolean(stretch && this.#stretches.get(stretch)?.isDrawn)
    const isLong = this.#stretches.size > shortList
    this.#waiting = []
    for (const [element, group] of this.#groups) {
      const stretch = element.parentElement!
      const around = [stretch, stretch.previousElementSibling, stretch.nextElementSibling]
      const isFar = isLong && !around.some(isDrawn)
      if (isFar === Boolean(group.isVacant)) continue
      if (isFar) this.#waiting.push(element)
      // After a leap the screen is waiting for the rows.
      else if (isDrawn(stretch)) this.#turn(element)
      else this.#waiting.unshift(element)
    }
    this.#goOn()
  }

  #goOn() {
    if (!this.#isAtWork) requestAnimationFrame(this.#work)
    this.#isAtWork = true
  }

  #work = () => {
    this.#isAtWork = false
    const [build] = this.#coming
    if (build) {
      this.#coming.delete(build)
      startTransition(build)
    } else if (this.#waiting.length) startTransition(() => this.#turn(this.#waiting.shift()!))
    else return
    this.#goOn()
  }

  #turn(element: Element) {
    const group = this.#groups.get(element)
    if (!group) return
    group.isVacant = !group.isVacant
    group.vacate(group.isVacant ? Number.parseFloat(getComputedStyle(element).height) : undefined)
  }
}

/** A lazy picture is only asked for once its group is drawn: it would come late, and have the list painted again. */
function fetchPicturesAround(group: Element) {
  const before = group.previousElementSibling ?? group.parentElement!.previousElementSibling?.lastElementChild
  const after = group.nextElementSibling ?? group.parentElement!.nextElementSibling?.firstElementChild
  const isAsking = wantedPictures.size > 0
  for (const neighbour of [after, before])
    for (const picture of neighbour?.querySelectorAll<HTMLImageElement>('img[loading=lazy]') ?? [])
      wantedPictures.add(picture)
  if (!isAsking && wantedPictures.size) requestAnimationFrame(fetchNextPicture)
}

const wantedPictures = new Set<HTMLImageElement>()

/** One a frame: to ask for a picture takes a while, and so does its answer. */
function fetchNextPicture() {
  const [picture] = wantedPictures
  picture!.loading = 'eager'
  wantedPictures.delete(picture!)
  if (wantedPictures.size) requestAnimationFrame(fetchNextPicture)
}
