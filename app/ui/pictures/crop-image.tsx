import { lazyPage } from '../page/lazy-page.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { currentPage } from '../../core/page-files.ts'
import type { InterestCropResult } from './save-crop.ts'

const CropPage = lazyPage(() => import('./image-crop-page.tsx'), 'InterestImageCropPage')

/**
 * Lets the user cut one of the phone's pictures to a shape (width by height); nothing when they go back.
 * The cut lasts as long as the page that asked for it.
 */
export const cropImage = (imagePath: string, aspectRatio: number, page = currentPage()) =>
  QvNavigator.pushPage<InterestCropResult>(
    <CropPage imagePath={imagePath} aspectRatio={aspectRatio} owner={page} />,
  )
