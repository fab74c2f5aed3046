import type { Studio } from '../studio.ts'

/** What the sample services meet on this phone; any other package isn't installed. */
const samples = new Map([
  ['test.tidewell.metro', 'ok'],
  ['test.tidewell.insurance', 'restricted'],
  ['test.tidewell.parking', 'launch_error'],
  ['test.tidewell.health', 'disabled'],
  ['test.tidewell.flights', 'hangs'],
])

/**
 * Plays the phone that starts other apps. The setting `appLaunch` gives every package one fate: "ok", "no_activity",
 * "restricted", "launch_error", "empty_package", "disabled" (a code with its own words), "garbled" or "hangs".
 */
export function otherAppRoutes(studio: Studio) {
  studio.post('/studio/apps/launch', ({ body: { packageName } }) => {
    const code = studio.settings.appLaunch ?? samples.get(packageName) ?? 'no_activity'
    if (code === 'hangs') return new Promise(() => {})
    if (code === 'garbled') return []
    if (code === 'ok') studio.log(`The phone has started ${packageName}`)
    return { ok: code === 'ok', code, message: code === 'disabled' ? '该应用已被停用' : '' }
  })
}
