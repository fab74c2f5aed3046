import { toldByGateway } from './gateway.ts'

/**
 * Whether the API server is the studio, which also plays the services that a browser can't reach (carrier, push,
 * other apps). Beside a real server nothing may go to `/studio/`. The gateway tells it in the page; only tests
 * run without one.
 */
export const besideStudio = () => typeof document === 'undefined' || toldByGateway('studio') !== undefined
