/*
 * Turns attachments into the JSON text a post carries and reads them back. Writing is strict:
 * `fromUpload` tidies the sizes of an upload, and `writeAttachJson` passes each entry through its
 * `toAttachMap`. Reading is lenient: `parseSnapshotAttachJson` tries several field names and
 * leaves out what it can't use. It keeps one video, although the written form has a list.
 */
import { fieldNumber, fieldsFrom, fieldText, firstText, isFields } from '../../core/server/fields.ts'

export interface CircleImageInfo {
  url: string
  width?: number
  height?: number
  /** Width by height. */
  ratio?: number
}

export interface CircleVideoInfo {
  url: string
  poster?: string
}

export interface SnapshotAttachPayload {
  images: CircleImageInfo[]
  videoUrl?: string
  videoCover?: string
  locationLabel?: string
}

/**
 * Zero, negative numbers and NaN all become undefined, so a size that is present can be divided
 * by.
 */
const positive = (value?: number) => (value && value > 0 ? value : undefined)

/**
 * 1000 by 750 gives 1.3333. If a side is unknown there is no ratio.
 */
const ratioOf = (width?: number, height?: number) =>
  width && height ? Number((width / height).toFixed(4)) : undefined

/**
 * Shares its name with the interface; types and values don't clash, so one import brings both.
 */
export const CircleImageInfo = {
  fromUpload(upload: { url: string; width?: number; height?: number }): CircleImageInfo {
    const [width, height] = [positive(upload.width), positive(upload.height)]
    return { url: upload.url, width, height, ratio: ratioOf(width, height) }
  },

  // A ratio that was given wins over one worked out from the sides. Undefined fields vanish in
  // `JSON.stringify`.
  toAttachMap: ({ url, width, height, ratio }: CircleImageInfo) => ({
    url,
    width,
    height,
    ratio: ratio ?? ratioOf(width, height),
  }),
}

export const CircleVideoInfo = {
  toAttachMap: ({ url, poster }: CircleVideoInfo) => ({ url, poster: poster?.trim() || undefined }),
}

/** The text in which a post or a tip carries its pictures and films. Both lists are always there. */
export const writeAttachJson = (images: CircleImageInfo[], videos: CircleVideoInfo[]) =>
  JSON.stringify({
    img: images.map(CircleImageInfo.toAttachMap),
    video: videos.map(CircleVideoInfo.toAttachMap),
  })

/** Takes the text or its object. Never fails. */
export function parseSnapshotAttachJson(value: unknown): SnapshotAttachPayload {
  const { img, video, location } = fieldsFrom(value)
  // Wrapping and flattening lets a lone entry and a list be searched alike. Entries without a web
  // address are passed over, so a local path ahead of a real address doesn't hide it.
  const film: unknown = [video].flat().find(mediaAddress)
  // A location may be plain text or an object; in an object these names are tried in this order.
  const names = isFields(location) && ['name', 'address', 'label', 'title', 'locationName']
  return {
    images: Array.isArray(img) ? img.flatMap((entry) => imageInfo(entry) ?? []) : [],
    videoUrl: mediaAddress(film),
    videoCover: isFields(film) ? webAddress(film.poster, film.cover, film.coverUrl) : undefined,
    locationLabel: firstText(names ? names.map((name) => location[name]) : [location]) || undefined,
  }
}

/** The first of the values that is a web address. */
export const webAddress = (...values: unknown[]) =>
  values.map(fieldText).find((text) => /^https?:\/\//i.test(text))

const mediaAddress = (entry: unknown) =>
  isFields(entry) ? webAddress(entry.url, entry.src, entry.path) : webAddress(entry)

/**
 * A plain string is kept even when it is no web address, so ' assets/a.jpg ' becomes
 * 'assets/a.jpg'. An object needs a web address, so `{ url: 'c.jpg' }` is dropped.
 */
function imageInfo(entry: unknown): CircleImageInfo | undefined {
  if (typeof entry === 'string') return fieldText(entry) ? { url: entry.trim() } : undefined
  const url = mediaAddress(entry)
  if (!url || !isFields(entry)) return undefined
  return {
    url,
    width: positive(fieldNumber(entry.width)),
    height: positive(fieldNumber(entry.height)),
    ratio: positive(Number(fieldText(entry.ratio))),
  }
}
