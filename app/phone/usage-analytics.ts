import { isApiAddress, request } from './network.ts'

export type AnalyticsProperties = Record<string, string>

/** Where the reports go, and under which name. */
interface Collector {
  address: string
  appKey: string
  channel: string
}

let collector: Collector | undefined
let userId = ''
let globals: AnalyticsProperties = {}
const pages = new Map<string, { properties: AnalyticsProperties; since: number }>()

/**
 * The usage analytics of the phone: notes what it is told and reports it to its collector. Nobody waits for a
 * report, and a lost one is gone.
 */
export const UsageAnalytics = {
  async initialise(where: Collector) {
    collector = where
  },

  event: (name: string, properties: AnalyticsProperties) => report('event', name, properties),

  /** An event of a control, with what describes the control. */
  controlEvent: (name: string, control: AnalyticsProperties, properties: AnalyticsProperties) =>
    report('control', name, { ...control, ...properties }),

  pageStart(page: string) {
    pages.set(page, { properties: {}, since: performance.now() })
  },

  setPageProperties(page: string, properties: AnalyticsProperties) {
    const open = pages.get(page)
    if (open) open.properties = properties
  },

  pageEnd(page: string) {
    const open = pages.get(page)
    if (!open) return
    pages.delete(page)
    const duration = String(Math.round(performance.now() - open.since))
    report('page', page, { ...open.properties, duration })
  },

  signIn(id: string, provider: string) {
    userId = id
    report('profile', 'sign_in', { provider })
  },

  signOff() {
    report('profile', 'sign_off', {})
    userId = ''
  },

  registerGlobals(properties: AnalyticsProperties) {
    globals = { ...globals, ...properties }
  },

  unregisterGlobal(name: string) {
    delete globals[name]
  },

  clearGlobals() {
    globals = {}
  },
}

/** Like a browser's own beacon it reaches any host, also while the page closes, and reads no answer from there. */
async function report(kind: string, name: string, properties: AnalyticsProperties) {
  if (!collector) return
  const { address, ...app } = collector
  const told = { ...app, kind, name, userId, time: Date.now(), properties: { ...globals, ...properties } }
  const post = { method: 'POST', body: JSON.stringify(told), keepalive: true }
  const sent = isApiAddress(address)
    ? request({ ...post, url: address })
    : fetch(address, { ...post, mode: 'no-cors' })
  const answer = await sent.catch(() => undefined)
  // An API server without a collector is left alone.
  if (answer?.status === 404) collector = undefined
}
