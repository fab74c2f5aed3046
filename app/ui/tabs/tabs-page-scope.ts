import { makeAutoObservable, reaction } from 'mobx'
import { createContext, useContext, useEffect, useEffectEvent } from 'react'
import type { TabsPager } from './tabs-pager.ts'

/** One page's place in its pager. */
export class TabsPage {
  index: number
  #pager: TabsPager
  #outer?: TabsPage

  /** Where its pager lies in a page of another, it is active only while that page is. */
  constructor(pager: TabsPager, index: number, outer?: TabsPage) {
    this.#pager = pager
    this.#outer = outer
    this.index = index
    makeAutoObservable(this)
  }

  moveTo(index: number) {
    this.index = index
  }

  get isActive(): boolean {
    return this.#pager.active === this.index && (this.#outer?.isActive ?? true)
  }
}

/** The page of the nearest pager that holds the calling view. */
export const QvTabsPageScope = createContext<TabsPage | undefined>(undefined)

/** Whether the page that holds the calling observer is its pager's active one; undefined outside of a pager. */
export const usePageIsActive = () => useContext(QvTabsPageScope)?.isActive

/** Calls back each time the page that holds the calling view becomes its pager's active one: the time to load. */
export function usePageBecameActive(callback: () => void) {
  const scope = useContext(QvTabsPageScope)
  const tell = useEffectEvent(callback)
  useEffect(
    () =>
      scope &&
      reaction(
        () => scope.isActive,
        (active) => active && tell(),
        { fireImmediately: true },
      ),
    [scope],
  )
}
