import { makeAutoObservable, observableRef } from 'mobx'
import type { QvLoadResult } from '../core/paged-list.ts'
import type { Controller } from '../core/registry.ts'
import { classifyRequestFailure, type QvRequestFailure } from '../core/server/failures.ts'
import { ServiceRecommendApps } from './recommended-apps.ts'
import { ServiceCatalogRepository, type ServiceApp, type ServiceCategory } from './service-catalog.ts'

const mostAtOnce = 3

/** The apps of one category, or without one those that are recommended. What it shows stays, whatever fails later. */
export class ServiceBlock {
  apps: ServiceApp[] = []
  /** It holds an answer that needn't be asked for again. */
  loaded = false
  /** Only while there is nothing to show. */
  failure?: QvRequestFailure = undefined
  #typeId?: string
  #request?: AbortController

  constructor(typeId?: string) {
    this.#typeId = typeId
    makeAutoObservable(this, { apps: observableRef })
  }

  /** Never fails. */
  async load() {
    this.cancel()
    const { signal } = (this.#request = new AbortController())
    this.failure = undefined
    try {
      const { apps } = await ServiceCatalogRepository.fetchApps(signal, this.#typeId)
      if (signal.aborted) return
      this.apps = firstOfEachId(apps)
      this.loaded = true
      if (!this.#typeId) ServiceRecommendApps.remember(this.apps)
    } catch (error) {
      if (signal.aborted) return
      this.loaded = this.apps.length > 0
      if (!this.loaded) this.failure = classifyRequestFailure(error) ?? 'data'
    }
  }

  cancel() {
    this.#request?.abort()
  }
}

export interface ServiceSection extends ServiceCategory {
  block: ServiceBlock
}

/** What the Services tab shows: the recommended apps, and the categories, whose apps load a few at a time. */
export class ServiceBlocks implements Controller {
  readonly recommended = new ServiceBlock()
  sections: ServiceSection[] = []
  /** The highlighted category; none stands for the recommended apps. */
  activeId?: string = undefined
  /** Counts the refreshes. */
  epoch = 0
  /** The categories have not answered yet, or are being tried again. */
  private starting = true
  private failure?: QvRequestFailure = undefined
  #request?: AbortController
  #queue: ServiceBlock[] = []
  #running = new Set<ServiceBlock>()

  constructor() {
    makeAutoObservable(this, { recommended: false, sections: observableRef })
  }

  onInit() {
    void this.loadCategories()
    void this.recommended.load()
  }

  onClose() {
    this.#request?.abort()
    this.recommended.cancel()
    this.cancelSections()
  }

  /** What stands in place of the list, if anything. */
  get status() {
    if (this.failure) return `${this.failure}Failed` as const
    return this.starting && !this.recommended.loaded ? 'loading' : undefined
  }

  /** Ends with the categories and the recommended apps; the sections follow. */
  refresh = async (): Promise<QvLoadResult> => {
    this.epoch++
    this.cancelSections()
    const [result] = await Promise.all([this.loadCategories(), this.recommended.load()])
    return result
  }

  retry = () => {
    this.starting = true
    void this.loadCategories()
    if (this.recommended.failure) void this.recommended.load()
  }

  /** Highlights a category, which is then the next to load unless it has its apps. */
  select(id?: string) {
    this.activeId = id
    if (this.activeBlock) this.loadFirst(this.activeBlock)
  }

  loadFirst(block: ServiceBlock) {
    block.failure = undefined
    this.#queue = [block, ...this.#queue.filter((other) => other !== block)]
    this.pump()
  }

  private get activeBlock() {
    return this.sections.find(({ id }) => id === this.activeId)?.block
  }

  private async loadCategories(): Promise<QvLoadResult> {
    this.#request?.abort()
    const { signal } = (this.#request = new AbortController())
    this.failure = undefined
    let result: QvLoadResult = 'failed'
    try {
      const categories = await ServiceCatalogRepository.fetchCategories(signal)
      if (signal.aborted) return result
      this.take(categories)
      result = 'success'
    } catch (error) {
      if (signal.aborted) return result
      if (!this.sections.length) this.failure = classifyRequestFailure(error) ?? 'data'
    }
    this.starting = false
    // Also after a failure: the sections that the refresh has cancelled would wait for ever.
    const blocks = [this.activeBlock ?? [], this.sections.map(({ block }) => block)].flat()
    this.#queue = [...new Set(blocks)]
    this.pump()
    return result
  }

  private take(categories: ServiceCategory[]) {
    const known = new Map(this.sections.map(({ id, block }) => [id, block]))
    for (const block of known.values()) block.loaded = false
    this.sections = firstOfEachId(categories).map((category) => ({
      ...category,
      block: known.get(category.id) ?? new ServiceBlock(category.id),
    }))
    if (!this.activeBlock) this.activeId = undefined
  }

  private pump() {
    const running = this.#running
    this.#queue = this.#queue.filter((block) => !block.loaded && !running.has(block))
    for (const block of this.#queue.splice(0, mostAtOnce - running.size)) {
      running.add(block)
      void block.load().then(() => {
        running.delete(block)
        this.pump()
      })
    }
  }

  private cancelSections() {
    for (const block of this.#running) block.cancel()
    // A new set, so that a cancelled load frees no place among those that follow it.
    this.#running = new Set()
    this.#queue = []
  }
}

const firstOfEachId = <Row extends { id: string }>(rows: Row[]) =>
  rows.filter((row, place) => rows.findIndex(({ id }) => id === row.id) === place)
