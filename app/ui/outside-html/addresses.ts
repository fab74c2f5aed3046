import { fieldText } from '../../core/server/fields.ts'
import { homeChannelMediaUrl } from '../../core/server/media-address.ts'
import { isWebAddress } from '../../core/server/server-link.ts'
import { apiOrigin } from '../../phone/network.ts'

/** The web address for a full one, for one without its scheme, or for a path of the API server. */
export function fullAddress(value: unknown): string | undefined {
  const written = fieldText(value)
  if (written.startsWith('//')) return `https:${written}`
  return [written, homeChannelMediaUrl(written) ?? ''].find(isWebAddress)
}

/** The same, and what is relative counts from the API server. Other schemes and jumps within the text lead nowhere. */
export function resolvedAddress(value: unknown): string | undefined {
  const written = fieldText(value)
  if (!written || written.startsWith('#')) return undefined
  return fullAddress(written) ?? fullAddress(URL.parse(written, `${apiOrigin()}/`)?.href)
}

/** Editors that load pictures late leave a stand-in in `src` and the real one beside it. */
export const pictureSourceOf = (picture: Element) =>
  resolvedAddress(
    ['src', 'data-src', 'data-original']
      .map((name) => fieldText(picture.getAttribute(name)))
      .find((source) => source && !/^data:/i.test(source)),
  )
