import { text } from '../../core/language.ts'
import type { Layer } from '../../core/navigator/layer.ts'
import { writePageFile } from '../../core/page-files.ts'
import { Files } from '../../phone/files.ts'
import { redrawPicture, type Rect } from '../../phone/picture-drawing.ts'
import type { Size } from '../../phone/pictures.ts'
import { between } from './pan-zoom.ts'

/** The PNG that was written, or why there is none. */
export type InterestCropResult = { path: string; error?: undefined } | { path?: undefined; error: string }

const mostBytes = 5 * 1024 * 1024
const failed = () => ({ error: text('图片处理失败，请重试', "Couldn't crop the picture. Please try again") })

/** Writes a part of a picture into a temporary file of that page. */
export async function saveCrop(
  path: string,
  rect: Rect | undefined,
  page: Layer,
): Promise<InterestCropResult> {
  if (!rect) return failed()
  try {
    const part = (whole: Size) => inside(whole, rect)
    const { picture } = await redrawPicture(await Files.read(path), { longest: 1600, part })
    if (picture.size > mostBytes)
      return { error: text('文件不能超过 5MB', "The file can't be larger than 5 MB") }
    return { path: await writePageFile(page, 'circle', 'png', picture) }
  } catch {
    return failed()
  }
}

function inside(whole: Size, rect: Rect): Rect {
  const left = between(0, rect.left, whole.width - 1)
  const top = between(0, rect.top, whole.height - 1)
  const right = between(left + 1, rect.left + rect.width, whole.width)
  const bottom = between(top + 1, rect.top + rect.height, whole.height)
  return { left, top, width: right - left, height: bottom - top }
}
