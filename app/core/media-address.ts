import { apiOrigin } from '../phone/network.ts'
import { fieldText } from './field-text.ts'

/** The full address of a picture or film that a server named; nothing for what is no address. */
export function homeChannelMediaUrl(value: unknown): string | undefined {
  const address = fieldText(value)
  if (/^(https?:\/\/|assets\/)/.test(address)) return address
  return address.startsWith('/') ? apiOrigin() + address : undefined
}
