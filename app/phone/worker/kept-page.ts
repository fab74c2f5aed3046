import { withLimit } from '../waiting.ts'
import { build, findKept, pageKey, store } from './kept-files.ts'
import { launchPicture } from './messages.ts'
import type { FetchEvent } from './scope.ts'

/** How long a start waits for the gateway's page before it takes the kept one. */
const patience = 600

/** The app's one page. The gateway's comes first, since it brings a new build and the gateway's settings. */
export const KeptPage = {
  async keep() {
    if (!(await keepIfOurs(await fetchPage()))) throw new Error('The page is of another build')
  },

  async answer(event: FetchEvent) {
    const fresh = fetchPage()
    event.waitUntil(fresh.then((page) => keepIfOurs(page.clone())).catch(() => {}))
    const inTime = await withLimit(fresh, patience).catch(() => undefined)
    const page = inTime && inTime.status < 500 ? inTime : ((await findKept(pageKey)) ?? (await fresh))
    return page.ok && (await findLaunchPicture()) ? withKeptPicture(page) : page
  },

  launchPicture: async () => (await findLaunchPicture()) ?? Response.error(),
}

const fetchPage = () => fetch('/', { cache: 'no-store', redirect: 'manual' })

/** The page of a newer build is kept by that build's worker, together with its code. */
async function keepIfOurs(page: Response) {
  const ours = page.ok && (await page.clone().text()).includes(build.entry)
  if (ours) await store(pageKey, page)
  return ours
}

const findLaunchPicture = () =>
  caches.match(launchPicture.path, { cacheName: launchPicture.cache }).catch(() => undefined)

async function withKeptPicture(page: Response) {
  const html = (await page.text()).replace(
    /(<div id="app">)<img [^>]*>/,
    `$1<img class="kept" src="${launchPicture.path}" alt="">`,
  )
  return new Response(html, page)
}
