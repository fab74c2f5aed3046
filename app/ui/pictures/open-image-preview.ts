import { QvNavigator } from '../../core/navigator/navigator.ts'

export interface ImagePreviewArguments {
  /** Web addresses, assets or the phone's own files. */
  urls: readonly string[]
  initialIndex: number
}

/** Shows pictures on the whole screen, beginning with the one that was tapped. */
export async function openImagePreview(urls: readonly string[], initialIndex = 0) {
  await QvNavigator.push('/tavrin-image-preview', {
    urls: [...urls],
    initialIndex,
  } satisfies ImagePreviewArguments)
}
