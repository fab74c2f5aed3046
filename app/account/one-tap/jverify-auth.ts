import { StartupLaunchStore } from '../../core/launch/startup-launch-store.ts'
import { OneTapLogin, type CarrierReport } from '../../phone/one-tap-login.ts'
import { pause } from '../../phone/waiting.ts'
import { showAuthorizationPage } from './authorization-page.tsx'
import { jverifyFailure, parseJverifyLogin, type JverifyAuthResult } from './jverify-result.ts'

const log = (line: string) => console.debug(`[JVERIFY] ${line}`)

let running: AbortController | undefined

/** Sign-in with the phone's own number, which the carrier confirms. One request at a time. */
export const JverifyAuth = {
  /** Never fails: every outcome is a result. */
  async requestLoginToken(): Promise<JverifyAuthResult> {
    if (running) return { status: 'busy' }
    const mine = (running = new AbortController())
    const abandoned = new Promise<JverifyAuthResult>((end) =>
      mine.signal.addEventListener('abort', () => end({ status: 'abandoned' })),
    )
    try {
      return await Promise.race([abandoned, request(mine.signal)])
    } catch (error) {
      log('request failed')
      return jverifyFailure('failed', { extra: String(error) })
    } finally {
      if (running === mine) running = undefined
    }
  },

  /** Whoever asked is gone: closes the authorisation page and drops the answer. */
  abandon() {
    running?.abort()
    running = undefined
  },
}

async function request(abandoned: AbortSignal): Promise<JverifyAuthResult> {
  // Before the user has agreed to the privacy notice, the carrier hears nothing of this phone.
  if (!StartupLaunchStore.isPrivacyAgreed || !(await isReady(abandoned))) return jverifyFailure('notReady')

  const { result, operator } = await OneTapLogin.checkNetwork()
  if (!result) return jverifyFailure('unsupported', { code: 2016, operator, extra: `verifyEnable=${result}` })

  const prepared = await OneTapLogin.preLogin()
  log(`preLogin code=${prepared.code}`)
  if (prepared.code !== 7000) return parseJverifyLogin(prepared)
  if (abandoned.aborted) return { status: 'abandoned' }
  return awaitLoginToken(prepared, abandoned)
}

/** Eight checks in two seconds; a carrier that stays silent gets no longer. */
function isReady(abandoned: AbortSignal) {
  let over = false
  const check = async () => {
    for (let i = 0; i < 8 && !over && !abandoned.aborted; i++) {
      if (await OneTapLogin.isReady()) return true
      await pause(250)
    }
    return false
  }
  return Promise.race([check(), pause(2000).then(() => false)]).finally(() => (over = true))
}

async function awaitLoginToken(prepared: CarrierReport & { number: string }, abandoned: AbortSignal) {
  const page = showAuthorizationPage(prepared)
  abandoned.addEventListener('abort', page.close)
  const report = await Promise.race([page.report, pause(120_000)])
  page.close()
  if (!report) return jverifyFailure('timeout')
  log(`loginAuth code=${report.code} operator=${report.operator}`)
  return parseJverifyLogin(report)
}
