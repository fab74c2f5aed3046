/*
 * Sets up the push SDK, writes its events to the log and brings delivery in line with the notice
 * categories. Setup comes first, then the delivery switch, then a bounded wait for the
 * registration id, which a connection event may also bring.
 */
import { observable } from 'mobx'
import { NotificationPermission } from '../../phone/notification-permission.ts'
import { Push } from '../../phone/push.ts'
import { pause } from '../../phone/waiting.ts'
import { NoticeCategoryPrefs } from './notice-categories.ts'

const setup = {
  appKey: String(import.meta.env.VITE_PUSH_KEY ?? '5f0d97e1c3a8b64f20e7d1c9'),
  channel: 'developer-default',
  production: true,
  debug: false,
  authorised: true,
}

/** Empty until the push service has given one. */
const jpushRegistrationId = observable.box('')

let started = false

const log = (line: string) => console.debug(`[JPUSH] ${line}`)

/** The launch calls it once the user has agreed to the privacy terms. What arrives is only logged. */
export function startJpushAfterConsent() {
  if (started) return
  // Set before any waiting begins, so a second call during the start returns at once.
  started = true
  void start()
}

/** Resumes or stops the delivery. */
export const applyJPushReceive = (receive: boolean) => Push.receive(receive)

async function start() {
  log(`Channel ${setup.channel}`)
  Push.setup(setup, {
    onConnected({ result }) {
      log(`SDK 连接状态 ${result}`)
      readRegistrationId()
    },
    onOpened: (message) => log(`点击通知 ${JSON.stringify(message)}`),
    onReceived: (message) => log(`收到通知 ${JSON.stringify(message)}`),
  })
  log('初始化结果 已调用 setup')
  try {
    await applyJPushReceive(NoticeCategoryPrefs.deliveryEnabled)
  } catch (error) {
    log(`按通知偏好同步推送失败 ${error}`)
  }
  log(`通知权限状态 ${NotificationPermission.status === 'granted'}`)
  // Reads at once and then up to five times more, with a pause of 2000 before each; a later
  // connection can still supply the id.
  for (let retries = 5; !readRegistrationId() && retries > 0; retries--) await pause(2000)
}

function readRegistrationId() {
  const id = Push.registrationId
  log(`当前实际获取的完整 Registration ID ${id}`)
  if (id) jpushRegistrationId.set(id)
  return id
}
