/*
 * Ties each category of the community tab to the component that draws it. The Record type rejects
 * a category without a page at compile time, and the pages share one set of props, so the tab can
 * draw them without knowing which is which.
 */
import type { ComponentType } from 'react'
import { lazyView } from '../core/navigator/lazy-view.tsx'
import { CodeWaiting } from '../ui/status/content-status.tsx'
import type { TavrinCategory, TavrinPageProps } from './tavrin-categories.ts'

type TavrinPage = ComponentType<TavrinPageProps>

/**
 * Name is inferred from the literal passed in, so naming a component that the imported module
 * doesn't export is a type error and not a blank page at run time.
 */
const lazy = <Name extends string>(load: () => Promise<Record<Name, TavrinPage>>, name: Name) =>
  lazyView<Name, TavrinPageProps>(load, name, CodeWaiting)

/** The four pages; each one's code loads when it first shows. */
export const tavrinPages: Record<TavrinCategory, TavrinPage> = {
  recommend: lazy(() => import('./recommend/recommend-page.tsx'), 'TavrinCategoryPage'),

  snapshot: lazy(() => import('./snapshots/channel-page.tsx'), 'SnapshotCategoryPage'),

  tip: lazy(() => import('./tips/channel-page.tsx'), 'TipCategoryPage'),

  interest: lazy(() => import('./circles/channel/interest-category-page.tsx'), 'InterestCategoryPage'),
}
