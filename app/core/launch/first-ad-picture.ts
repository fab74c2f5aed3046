import { PictureCache } from '../../phone/picture-cache.ts'
import { awaitedPicture, pictureAddress } from '../../phone/pictures.ts'
import { pause, withLimit } from '../../phone/waiting.ts'
import { fieldsFrom } from '../server/fields.ts'
import { isWebAddress } from '../server/server-link.ts'
import { QvStorage } from '../storage.ts'

const savedAtKey = 'startup_ad_image_saved_at'
const day = 86_400_000

/**
 * The first ad's picture, decoded, if that succeeds while `timeLeft` says so; it answers what the picture
 * can be shown from. A broken one is fetched anew once.
 */
export async function firstAdPicture(address: string, timeLeft: () => number): Promise<string | undefined> {
  if (!isWebAddress(address)) return withLimit(decode(pictureAddress(address)), timeLeft())
  let fresh = await isFresh(address)
  if (!fresh) await PictureCache.remove(address).catch(() => {})
  for (let attempt = 1; attempt <= 2 && timeLeft() > 0; attempt++) {
    const tooLate = new AbortController()
    try {
      const picture = await withLimit(load(address, tooLate.signal), timeLeft())
      if (timeLeft() <= 0) return undefined
      if (!fresh) await noteSaved(address)
      return picture
    } catch (error) {
      tooLate.abort()
      fresh = false
      console.debug(`[AD] 图片解码失败 ${error}`)
      await PictureCache.remove(address).catch(() => {})
    }
  }
  return undefined
}

/** The network gets a few chances within one attempt; a picture that isn't one gets none. */
async function load(address: string, signal: AbortSignal) {
  for (let retries = 3; ; retries--) {
    const picture = await PictureCache.load(address, signal).catch((error: unknown) => {
      if (!retries || signal.aborted) throw error
    })
    if (picture) return decode(URL.createObjectURL(picture))
    await pause(100)
  }
}

async function decode(source: string) {
  const picture = awaitedPicture(source)
  try {
    await picture.decode()
    return source
  } catch (error) {
    URL.revokeObjectURL(source)
    throw error
  }
}

/** The kept copy counts for a day. */
async function isFresh(address: string) {
  const savedAt = readSavedAt()[address] ?? -Infinity
  const kept = await PictureCache.has(address).catch(() => false)
  const fresh = kept && Date.now() - savedAt < day
  console.debug(`[AD] 图片缓存 ${fresh ? 'hit' : 'download'} ${address}`)
  return fresh
}

/** When each ad's picture was fetched. */
function readSavedAt(): Record<string, number> {
  const times = Object.entries(fieldsFrom(QvStorage.get(savedAtKey, 'text')))
  return Object.fromEntries(times.filter((entry): entry is [string, number] => Number.isInteger(entry[1])))
}

const noteSaved = (address: string) =>
  QvStorage.set(savedAtKey, JSON.stringify({ ...readSavedAt(), [address]: Date.now() }))
