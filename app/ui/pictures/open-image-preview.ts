import { QvNavigator } from '../../core/navigator/navigator.ts'

export interface ImagePreviewArguments {
  /** Web addresses, assets or the phone's own files. */
  urls: readonly string[]
  initialIndex: number
  /** The bar tells which of several pictures shows. */
  numbered?: boolean
}

/** Shows pictures on the whole screen, beginning with the one that was tapped. */
export async function openImagePreview(
  urls: readonly string[],
  initialIndex = 0,
  options: { numbered?: boolean } = {},
) {
  await QvNavigator.push('/tavrin-image-preview', {
    urls: [...urls],
    initialIndex,
    ...options,
  } satisfies ImagePreviewArguments)
}
