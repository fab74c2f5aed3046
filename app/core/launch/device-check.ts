/*
 * Posts the device's data and the app's version to the server, at most once while the app runs.
 * The launch plugs `report` into its consent-gated steps, and a flag of the module keeps the
 * count.
 */
import { packageInfo, readDeviceInfo } from '../../phone/device-info.ts'
import { DeviceIdService, redact } from '../server/device-id.ts'
import { QvHttp } from '../server/http.ts'
import { StartupLaunchStore } from './startup-launch-store.ts'

const path = '/vrk-web/middleware/toolkit/checkDevice'
let reported = false

export const DeviceCheckService = {
  /** Tells the server once in each start, after the consent, on what device the app runs. Never fails. */
  async report() {
    if (reported || !StartupLaunchStore.isPrivacyAgreed) return
    // Set before the first `await`, so that a second call during the lookup returns at once. It
    // stays set after a failure or a missing id.
    reported = true
    try {
      const deviceId = await DeviceIdService.getId()
      if (!deviceId) return
      const { type, brand, model, osVersion } = await readDeviceInfo()
      const device = {
        deviceType: type,
        deviceBrand: brand,
        deviceModel: model,
        osName: 'android',
        osVersion,
        appVersion: packageInfo.version,
        appVersionCode: packageInfo.buildNumber,
      }
      console.debug(`[DeviceCheck] POST ${path} deviceId=${redact(deviceId)}`, device)
      await QvHttp.post(path, { data: { deviceId, ...device } })
      console.debug('[DeviceCheck] reported')
    } catch (error) {
      console.debug(`[DeviceCheck] failed silently: ${error}`, error)
    }
  },
}
