export type AppUpdateDecision = 'newer' | 'current' | 'invalid'

const whole = /^\d+$/
const dotted = /^\d+(\.\d+)*$/

/** Without its "V"; nothing for a pre-release or a text with a suffix. */
function normalizeAppVersion(text: string) {
  const version = text.trim().replace(/^v/i, '').trim()
  return version && !/[-+ ]/.test(version) ? version : undefined
}

/** −1, 0 or 1, number by number: 1.10 comes after 1.9, and 1.2 is 1.2.0. Nothing when one is no version. */
function compareDottedVersions(a: string, b: string) {
  if (!dotted.test(a) || !dotted.test(b)) return undefined
  const [left, right] = [a.split('.'), b.split('.')]
  for (let place = 0; place < Math.max(left.length, right.length); place++) {
    const difference = Number(left[place] ?? 0) - Number(right[place] ?? 0)
    if (difference) return Math.sign(difference)
  }
  return 0
}

/** A release that names a whole number names its build; any other, its version. */
export function decideAppUpdate(build: string, version: string, release: string): AppUpdateDecision {
  const offered = normalizeAppVersion(release) ?? ''
  const isBuild = whole.test(offered)
  if (isBuild && !whole.test(build.trim())) return 'invalid'
  const order = compareDottedVersions(offered, isBuild ? build.trim() : (normalizeAppVersion(version) ?? ''))
  if (order === undefined) return 'invalid'
  return order > 0 ? 'newer' : 'current'
}
