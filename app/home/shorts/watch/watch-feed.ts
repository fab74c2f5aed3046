import { makeAutoObservable, observableRef, when } from 'mobx'
import type { ListPage } from '../../../core/paged-list.ts'
import type { HomeVideoClip } from '../home-video-clip.ts'
import { completedClip, HomeVideoQuery } from '../video-query.ts'
import type { WatchStart } from '../watch-clips.ts'

/** The clips that came with one page. */
interface Span {
  page: number
  clips: HomeVideoClip[]
}

const mostPages = 3
/** So near to its ends the feed asks for more. */
const lastClips = 5
const firstClips = 4
/** Earlier pages may hold nothing but known clips. */
const mostPagesBack = 8

/** The clips of a watch page and the one on screen. A channel's feed is a window of its pages that moves along. */
export class HomeVideoWatchFeed {
  spans: Span[]
  currentId: string
  /** The last swipe went to a later clip. */
  forward = true
  hasMore = false
  /** The user has gone past the last clip, to the screen that waits for the next page. */
  pastEnd = false
  nextFailed = false
  /** A finger or its swing moves the screens: nothing may shift under it. */
  moving = false
  /** The clips whose article is being asked for their film. */
  completing = new Set<string>()
  /** The clips whose article has come. */
  #completed = new Set<string>()
  #subId?: string
  #seeded = false
  #loading = { next: false, previous: false }
  #closed = false

  constructor({ clips, id, channel, articleCame }: WatchStart) {
    this.spans = [{ page: channel?.page ?? 1, clips }]
    this.currentId = (clips.find((clip) => clip.id === id) ?? clips[0]!).id
    if (articleCame) this.#completed.add(this.currentId)
    this.#subId = channel?.subId
    makeAutoObservable(this, { spans: observableRef })
    const cached = channel && HomeVideoQuery.peekPage(channel.page, channel.subId)
    if (cached) this.seedPage(cached)
  }

  get isChannel() {
    return this.#subId !== undefined
  }

  get clips() {
    return this.spans.flatMap(({ clips }) => clips)
  }

  get index() {
    return this.clips.findIndex(({ id }) => id === this.currentId)
  }

  get current() {
    return this.clips[this.index]!
  }

  /** The screen that shows. */
  get position() {
    return this.pastEnd ? this.clips.length : this.index
  }

  /** The clip so many swipes on, in the direction of the last. */
  ahead(swipes: number): HomeVideoClip | undefined {
    return this.clips[this.index + (this.forward ? swipes : -swipes)]
  }

  async start() {
    this.#fillAddresses()
    if (this.isChannel && !this.#seeded) await this.#fillAnchor()
    await this.#loadEdges()
  }

  close() {
    this.#closed = true
  }

  setMoving(moving: boolean) {
    this.moving = moving
  }

  goTo(position: number) {
    if (position === this.position) return
    const clip = this.clips[position]
    this.pastEnd = !clip && this.hasMore
    if (position !== this.index) this.forward = position > this.index
    if (clip) this.currentId = clip.id
    this.#fillAddresses()
    void this.#loadEdges()
  }

  /** Asks the clip's article for a film that its list didn't name. */
  async ensurePlayUrl(clip: HomeVideoClip | undefined) {
    if (!clip || clip.playUrl || this.completing.has(clip.id)) return
    this.completing.add(clip.id)
    const found = await completedClip(clip)
    if (found !== clip) this.#completed.add(clip.id)
    this.completed(found)
  }

  /** The server has counted a view for it. */
  hasAskedFor(id: string) {
    return this.completing.has(id) || this.#completed.has(id)
  }

  async loadNext() {
    while (this.#needsNext && !this.#loading.next) {
      const page = this.spans.at(-1)!.page + 1
      this.nextFailed = false
      this.#loading.next = true
      const found = await this.#fetch(page)
      this.#loading.next = false
      if (!found) return void (this.nextFailed = true)
      this.appendPage(found, page)
    }
  }

  get #needsNext() {
    return this.hasMore && this.clips.length - this.index <= lastClips
  }

  #loadEdges() {
    return Promise.all([this.loadNext(), this.#loadPrevious()])
  }

  async #loadPrevious() {
    if (!this.#seeded || this.#loading.previous) return
    this.#loading.previous = true
    for (let tries = 0; tries < mostPagesBack && this.index < firstClips; tries++) {
      const page = this.spans[0]!.page - 1
      const found = page >= 1 && (await this.#fetch(page))
      if (!found) break
      this.prependPage(found, page)
    }
    this.#loading.previous = false
  }

  /** The tapped clip stays alone if its page can't be had. */
  async #fillAnchor() {
    const found = await this.#fetch(this.spans[0]!.page)
    if (!found) return
    this.seedPage(found)
    this.#fillAddresses()
  }

  /** Answers once the screens stand still; nothing after a failure or the page's end. */
  async #fetch(page: number) {
    try {
      const found = await HomeVideoQuery.fetch(page, this.#subId!)
      await when(() => !this.moving)
      return this.#closed ? undefined : found
    } catch (error) {
      console.debug(`[HOME] 视频播放翻页失败 page=${page} ${error}`)
      return undefined
    }
  }

  #fillAddresses() {
    for (const swipes of [0, 1, 2]) void this.ensurePlayUrl(this.ahead(swipes))
  }

  private completed(clip: HomeVideoClip) {
    this.completing.delete(clip.id)
    this.spans = this.spans.map(({ page, clips }) => ({ page, clips: withClip(clips, clip) }))
  }

  private seedPage({ items, hasMore }: ListPage<HomeVideoClip>) {
    const { current } = this
    const holdsIt = items.some(({ id }) => id === current.id)
    const clips = unknownClips(holdsIt ? withClip(items, current) : [current, ...items], [])
    this.spans = [{ page: this.spans[0]!.page, clips }]
    this.hasMore = hasMore
    this.#seeded = true
  }

  private appendPage({ items, hasMore }: ListPage<HomeVideoClip>, page: number) {
    if (page !== this.spans.at(-1)!.page + 1) return
    const clips = unknownClips(items, this.clips)
    this.spans = [...this.spans, { page, clips }]
    this.hasMore = hasMore && clips.length > 0
    if (this.pastEnd && clips[0]) this.currentId = clips[0].id
    this.pastEnd = false
    if (this.#canDrop(this.spans[0]!)) this.spans = this.spans.slice(1)
    this.#log('向后', `写入第${page}页 尾页=${this.spans.at(-1)!.page}`)
    this.#fillAddresses()
  }

  private prependPage({ items }: ListPage<HomeVideoClip>, page: number) {
    if (page !== this.spans[0]!.page - 1) return
    this.spans = [{ page, clips: unknownClips(items, this.clips) }, ...this.spans]
    if (this.#canDrop(this.spans.at(-1)!)) {
      this.spans = this.spans.slice(0, -1)
      this.hasMore = true
    }
    this.#log('向前', `page=${page}`)
    this.#fillAddresses()
  }

  #log(direction: string, pages: string) {
    const queue = `队列 ${this.clips.length} 下标 ${this.index}`
    console.debug(`[HOME] 视频播放${direction} subId=${this.#subId} ${pages} ${queue}`)
  }

  #canDrop({ clips }: Span) {
    return this.spans.length > mostPages && !clips.some(({ id }) => id === this.currentId)
  }
}

const withClip = (clips: HomeVideoClip[], clip: HomeVideoClip) =>
  clips.map((other) => (other.id === clip.id ? clip : other))

/** Each id has one screen, also when a page names it twice. */
function unknownClips(clips: HomeVideoClip[], known: HomeVideoClip[]) {
  const ids = new Set(known.map(({ id }) => id))
  return clips.filter(({ id }) => !ids.has(id) && ids.add(id))
}
