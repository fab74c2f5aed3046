import { awaitedPicture } from './pictures.ts'
import { withLimit } from './waiting.ts'

const limit = 2000

/** Decodes a picture ahead, so that it paints at once where it is first shown. `what` names it in the log. */
export async function warmUp(address: string, what = '欢迎图') {
  const picture = awaitedPicture(address)
  const decoded = picture.decode().catch((error) => console.debug(`${what}预解码失败: ${error}`))
  await withLimit(decoded, limit).catch(() => console.debug(`${what}预解码超时，继续启动`))
}
