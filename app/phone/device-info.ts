import { buildNumber, version } from '../../package.json'

interface HighEntropyValues {
  model?: string
  platformVersion?: string
}

interface UserAgentData {
  getHighEntropyValues(hints: string[]): Promise<HighEntropyValues>
}

export interface DeviceInfo {
  type: 'phone' | 'pad'
  brand: string
  model: string
  osVersion: string
}

/** What the browser tells about the device; it knows no brand, and on a desk no model. */
export async function readDeviceInfo(): Promise<DeviceInfo> {
  const { userAgentData } = navigator as { userAgentData?: UserAgentData }
  const told = await userAgentData?.getHighEntropyValues(['model', 'platformVersion'])
  const [, android = '', model = ''] =
    /Android ([\d.]+)(?:; (?!K\)|Mobile|Tablet)([^;)]+))?/.exec(navigator.userAgent) ?? []
  return {
    type: Math.min(screen.width, screen.height) < 600 ? 'phone' : 'pad',
    brand: '',
    model: told?.model || model,
    osVersion: told?.platformVersion || android,
  }
}

/** The version of the installed app, as its package would state it. */
export const packageInfo = { version, buildNumber }
