/*
 * Ties each watch page name to a component made by lazyView, and reaches the page modules only
 * through dynamic imports.
 */
import type { ComponentType } from 'react'
import { lazyView } from '../core/navigator/lazy-view.tsx'
import { CodeWaiting } from '../ui/status/content-status.tsx'
import type { WatchPageName, WatchPageProps } from './watch-pager.ts'

type WatchPage = ComponentType<WatchPageProps>

/**
 * Name is inferred from the string passed in, so the compiler rejects a module that does not
 * export a page component under that name.
 */
const lazy = <Name extends string>(load: () => Promise<Record<Name, WatchPage>>, name: Name) =>
  lazyView<Name, WatchPageProps>(load, name, CodeWaiting)

/** The six pages; each one's code loads when it first shows. */
export const watchPages: Record<WatchPageName, WatchPage> = {
  recommend: lazy(() => import('./recommend/live-recommend-page.tsx'), 'WatchRecommendPage'),

  fourK: lazy(() => import('./four-k/four-k-page.tsx'), 'FourKLivePage'),

  slow: lazy(() => import('./slow/slow-live-page.tsx'), 'SlowLivePage'),

  tv: lazy(() => import('./tv/live-tv-page.tsx'), 'LiveTvPage'),

  radio: lazy(() => import('./radio/live-radio-page.tsx'), 'LiveRadioPage'),

  vr: lazy(() => import('./vr/live-vr-page.tsx'), 'LiveVrPage'),
}
