import { pause, withLimit } from '../../phone/waiting.ts'
import { DeviceIdService } from '../server/device-id.ts'
import { QvStorage } from '../storage.ts'

/** Runs one step of the start-up. A step that fails or takes too long is told, and the start goes on. */
export async function runStartupStep(label: string, operation: () => unknown, limit = 2000) {
  try {
    // Safari has no `Promise.try` before 18.2.
    await withLimit((async () => operation())(), limit)
  } catch (error) {
    console.error(`Startup step "${label}" failed: ${error}`, error)
  }
}

/** Tries three times to open the storage; the app also runs without it. */
export async function initLocalStorage(open = openStorage) {
  for (let attempt = 1; attempt <= 3; attempt++) {
    try {
      if (await withLimit(open(), 8000)) return
    } catch (error) {
      console.error(`Startup step "local storage" attempt ${attempt} failed: ${error}`, error)
    }
    if (attempt < 3) await pause(400)
  }
  console.error('Startup step "local storage" failed after 3 attempts')
}

async function openStorage() {
  await QvStorage.init()
  if (!QvStorage.isOpen) return false
  await DeviceIdService.warmUp()
  // Earlier versions remembered the tab. Every start opens on the first.
  return QvStorage.remove('main_tab_index')
}
