import { QvStorage } from '../storage.ts'
import { storedHeader } from './stored-header.ts'

const key = 'app_install_device_id'
let held = ''

/** Enough of an id to tell two devices apart in a log, and no more. */
export function redact(id: string) {
  const whole = id.trim()
  return whole.length < 9 ? '****' : `${whole.slice(0, 4)}…${whole.slice(-4)}`
}

/** The id of this installation, sent with every request. */
export const DeviceIdService = {
  async getId(): Promise<string> {
    if (held) return held
    // Without storage the id lasts for this run: no request may fail for want of one.
    await QvStorage.ensureReady()
    held = storedHeader(key).trim()
    if (!held) {
      held = crypto.randomUUID()
      console.debug(`[DeviceId] created ${redact(held)}`)
      await QvStorage.set(key, held)
    }
    return held
  },

  async warmUp() {
    try {
      await DeviceIdService.getId()
    } catch (error) {
      console.debug(`[DeviceId] warmUp failed: ${error}`)
    }
  },
}
