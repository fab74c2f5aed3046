import { apiOrigin } from '../../phone/network.ts'
import { fieldText } from './fields.ts'

/** The full address of a picture or film that a server named; nothing for what is no address. */
export function homeChannelMediaUrl(value: unknown): string | undefined {
  const address = fieldText(value)
  if (/^(https?:\/\/|assets\/)/.test(address)) return address
  return address.startsWith('/') ? apiOrigin() + address : undefined
}

/** The first of a record's fields that names a picture or film. */
export const firstMediaUrl = (record: Record<string, unknown>, keys: string[]) =>
  keys.map((key) => homeChannelMediaUrl(record[key])).find((address) => address) ?? ''
