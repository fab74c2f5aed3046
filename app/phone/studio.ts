import { toldByGateway } from './gateway.ts'
import { request, type NetworkRequest } from './network.ts'

/**
 * Whether the API server is the studio, which also plays the services that a browser can't reach (carrier, push,
 * other apps). Beside a real server nothing may go to `/studio/`. The gateway tells it in the page; only tests
 * run without one.
 */
export const besideStudio = () => typeof document === 'undefined' || toldByGateway('studio') !== undefined

/** Asks the studio, in its part as such a service; with something to tell it is a POST. Fails without an answer. */
export async function askStudio<Answer>(
  path: string,
  told?: object,
  limits?: NetworkRequest['limits'],
): Promise<Answer> {
  const post = { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(told) }
  const answer = await request({ url: `/studio/${path}`, limits, ...(told ? post : { method: 'GET' }) })
  if (answer.status !== 200) throw new Error(`HTTP ${answer.status}`)
  return JSON.parse(await answer.text())
}
