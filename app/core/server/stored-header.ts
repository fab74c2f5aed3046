import { QvStorage } from '../storage.ts'

/** A stored text that goes with every request. One that no header can carry counts as none, or all would fail. */
export function storedHeader(key: string) {
  const value = QvStorage.get(key, 'text') ?? ''
  return /^[ -~]*$/.test(value) ? value : ''
}
