import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { lazyPage } from '../../../ui/page/lazy-page.tsx'
import { tellColumnIsComing } from './column-videos.ts'
import type { TvColumn } from './tv-column-repository.ts'

const VideosPage = lazyPage(() => import('./column-videos-page.tsx'), 'TvColumnVideoListPage')

/** A column's episodes. */
export const openColumnVideos = (column: TvColumn) =>
  column.subId && column.subNm ? QvNavigator.pushPage(<VideosPage column={column} />) : tellColumnIsComing()
