import { makeAutoObservable, observableShallow, when } from 'mobx'
import { createElement, type ReactNode } from 'react'
import { HomeEditionController } from '../home-edition.ts'
import { Layer, type Barrier, type Motion } from './layer.ts'
import type { Route } from './route.ts'

const rootNames = ['/', '/home']
/** No route has this name, so no link leads there. */
const unnamed = '(page)'

interface OverlayOptions {
  motion?: Motion
  duration?: number
  barrier?: Barrier
}

export interface WebViewArguments {
  title: string
  url: string
  /** Where the remote configuration names the address, for when it hasn't come yet. */
  configKey?: string
}

/** The stack of pages and of the dialogs and sheets over them. Pages underneath stay alive. */
class Navigator {
  /** The selected tab of the main screen; 0 is Home. */
  mainTabIndex = 0
  /** Bottom first, with those still on their way out. */
  layers: Layer[] = []
  #routes = new Map<string, Route>()

  constructor() {
    makeAutoObservable(this, { layers: observableShallow })
  }

  /** Takes the route table and opens the first page. */
  start(routes: Route[], name = '/') {
    this.#routes = new Map(routes.map((route) => [route.name, route]))
    this.layers = []
    this.#open(name, undefined)
    this.layers[0]?.arrive()
  }

  get stack() {
    return this.layers.filter((layer) => !layer.leaving)
  }

  get pages() {
    return this.stack.filter((layer) => layer.isPage)
  }

  get top() {
    return this.stack.at(-1)
  }

  get currentRoute() {
    return this.pages.at(-1)?.name
  }

  has(name: string) {
    return this.#routes.has(name)
  }

  needsAccount(name: string) {
    return this.#routes.get(name)?.account ?? false
  }

  /** Opens a page and answers what it hands back. The page that is on top is only opened `again` if asked to. */
  async push(name: string, args?: unknown, { again = false } = {}): Promise<any> {
    return name === this.currentRoute && !again ? undefined : this.#open(name, args)?.result
  }

  /** Opens a page that no route names, such as a step of another page, and answers what it hands back. */
  async pushPage<Result = unknown>(view: ReactNode, motion: Motion = 'right'): Promise<Result | undefined> {
    const layer = new Layer({ name: unnamed, view, motion })
    this.layers.push(layer)
    return layer.result
  }

  /** Lets the page that `open` pushes take a page's place: the old one goes once the new one covers it. */
  replace<Opened>(layer: Layer, open: () => Opened): Opened {
    const before = this.pages.at(-1)
    const opened = open()
    const next = this.pages.at(-1)
    if (next && next !== before) {
      when(
        () => next.arrived || next.leaving,
        () => this.close(layer),
      )
    }
    return opened
  }

  /** Closes all that lies above the topmost page with one of these names; without such a page, nothing. */
  backTo(...names: string[]) {
    const place = this.stack.findLastIndex(({ name }) => name && names.includes(name))
    const above = place >= 0 && this.stack[place + 1]
    if (above) this.closeFrom(above)
    return place >= 0
  }

  /** Closes a layer and all above it, up to a page that holds unsent writing. */
  closeFrom(lowest: Layer) {
    // From below, so that only the top one is seen to go.
    for (const layer of this.stack.filter(({ id }) => id >= lowest.id)) {
      if (layer.holdsWriting()) return
      this.close(layer)
    }
  }

  /** Opens an address in the in-app web page, also above another one. */
  async openWebView(title: string, url: string, configKey?: string): Promise<any> {
    return this.push('/webview', { title, url, configKey } satisfies WebViewArguments, { again: true })
  }

  launchWebView(title: string, url: string) {
    return this.#open('/webview', { title, url } satisfies WebViewArguments) !== undefined
  }

  #open(name: string, args: unknown) {
    const route = this.#routes.get(name)
    if (!route) {
      console.error(`No page is named ${name}`)
      return undefined
    }
    route.binding?.()
    const layer = new Layer({
      name,
      arguments: args,
      view: createElement(route.page),
      motion: route.motion ?? 'right',
    })
    this.layers.push(layer)
    return layer
  }

  /** Shows a dialog, sheet or popup above the pages; `view` gets what closes it. */
  async overlay<Result = unknown>(
    view: (close: (result?: Result) => void) => ReactNode,
    { motion = 'fade', duration, barrier }: OverlayOptions = {},
  ): Promise<Result | undefined> {
    let layer: Layer | undefined
    const close = (result?: Result) => layer && this.close(layer, result)
    layer = new Layer({ view: view(close), motion, duration, barrier })
    this.layers.push(layer)
    return layer.result
  }

  /** Closes a layer wherever it lies; the last page stays. */
  close(layer: Layer, result?: unknown) {
    if (layer.leaving || (layer.isPage && this.pages.length < 2)) return
    layer.leave(result)
    // Covered by another page, nobody sees it go.
    if (this.stack.some((other) => other.isPage && other.arrived && other.id > layer.id)) this.gone(layer)
  }

  gone(layer: Layer) {
    this.layers = this.layers.filter((other) => other.id !== layer.id)
  }

  /** Closes what is on top, with its result. */
  pop(result?: unknown) {
    if (this.top) this.close(this.top, result)
  }

  /** Closes what is on top if it agrees: the system's back and the back arrow. */
  maybePop() {
    if (this.top && !this.top.refusesToClose()) this.pop()
  }

  /** Escape is back for what lies over the pages, and nothing to a page, unless the layer answers it itself. */
  escape() {
    if (this.top && !this.top.answersEscape() && !this.top.isPage) this.maybePop()
  }

  back(count = 1) {
    const times = Math.min(Math.max(count, 1), 100)
    for (let i = 0; i < times; i++) this.pop()
  }

  switchTab(index: number) {
    // The English home page covers the other tabs.
    if (index) HomeEditionController.showChinese()
    this.mainTabIndex = index
    this.backTo(...rootNames)
  }

  home() {
    this.switchTab(0)
  }
}

export const QvNavigator = new Navigator()
