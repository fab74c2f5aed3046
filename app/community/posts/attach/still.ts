import { useEffect, useState } from 'react'
import { QvVideoPoster } from '../../../core/image.ts'
import { Files, isLocalFile } from '../../../phone/files.ts'
import { redrawPicture } from '../../../phone/picture-drawing.ts'
import type { PictureSource } from '../../../ui/picture.tsx'

/** Nine photos decoded at once would take more memory than a phone grants a page. */
let queue: Promise<unknown> = Promise.resolve()

/** A small picture of a photo or video, for a tile; empty while it is made and where none can be. */
export function useStill(media: { path: string; isVideo: boolean; thumbnail?: Blob }): PictureSource {
  const { path, isVideo, thumbnail } = media
  const [made, setMade] = useState<{ path: string; still?: Blob }>()
  const isNeeded = !thumbnail && isLocalFile(path)
  useEffect(() => {
    if (!isNeeded) return
    let wanted = true
    queue = queue.then(async () => {
      const still = wanted ? await (isVideo ? QvVideoPoster.extractBytes(path) : shrink(path)) : undefined
      if (wanted) setMade({ path, still })
    })
    return () => void (wanted = false)
  }, [path, isVideo, isNeeded])
  if (!isNeeded) return thumbnail ?? (isVideo ? '' : path)
  return (made?.path === path && made.still) || ''
}

async function shrink(path: string) {
  try {
    return (await redrawPicture(await Files.read(path), { longest: 400, quality: 0.85 })).picture
  } catch {
    return undefined
  }
}
