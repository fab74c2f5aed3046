import { withLimit } from '../waiting.ts'
import { build, findKept, KeptFiles, pageKey, store } from './kept-files.ts'
import { launchPicture } from './messages.ts'
import type { FetchEvent } from './scope.ts'

/** How long a start waits for the gateway's page, and then for a newer build's code, before it takes the kept page. */
const patience = { page: 600, code: 2000 }
/** A reload asks for what is new, and the open page stays on the screen meanwhile. */
const patienceOfReload = 5000

/** The app's one page. The gateway's comes first, since it brings a new build and the gateway's settings. */
export const KeptPage = {
  async keep() {
    if (!(await keepIfOurs(await fetchPage()))) throw new Error('The page is of another build')
  },

  async answer(event: FetchEvent) {
    const fresh = fetchPage()
    event.waitUntil(fresh.then((page) => keepIfOurs(page.clone())).catch(() => {}))
    const inTime = await (
      event.request.cache === 'no-cache' ? withLimit(fresh, patienceOfReload) : startable(fresh, event)
    ).catch(() => undefined)
    const page = inTime && inTime.status < 500 ? inTime : ((await findKept(pageKey)) ?? (await fresh))
    return page.ok && (await findLaunchPicture()) ? withKeptPicture(page) : page
  },

  launchPicture: async () => (await findLaunchPicture()) ?? Response.error(),
}

const fetchPage = () => fetch('/', { cache: 'no-store', redirect: 'manual' })

/** A newer build's page counts only once its code has come: the kept page has all of its own on the device. */
async function startable(fresh: Promise<Response>, event: FetchEvent) {
  const page = await withLimit(fresh, patience.page)
  const html = await page.clone().text()
  if (html.includes(build.entry)) return page
  const code = [...html.matchAll(/ (?:src|href)="(\/code\/[^"]+)"/g)].map(([, path]) => path!)
  const kept = KeptFiles.keepNextStart(code)
  event.waitUntil(kept.catch(() => {}))
  await withLimit(kept, patience.code)
  return page
}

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
