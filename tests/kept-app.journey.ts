/*
 * Tests what the service worker keeps of the app and which build a start gets. A test that needs a
 * second build copies the built app to a temporary folder, serves it from there and lets
 * `putNextBuild` rename its scripts in place. `keepsAllPages` has to pass before the network or
 * the old files are taken away, or a missing page would say nothing about the worker. `entryOf`
 * tells the builds apart by the name of the entry script.
 */
import { cp, mkdtemp, readdir, readFile, rename, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { expect, onTestFinished, test } from 'vitest'
import { builtApp, openApp } from './running-app.ts'

const withWorker = {
  serviceWorkers: 'allow' as const,
}
const patiently = { timeout: 70_000, interval: 250 }

const keptPaths = (page: Page, cache = 'app') =>
  page.evaluate(
    async (cache) => (await (await caches.open(cache)).keys()).map(({ url }) => new URL(url).pathname),
    cache,
  )

/** The heavy files come last. Only one is asked for: listing the store again and again would hold up the worker. */
async function keepsAllPages(page: Page, root = builtApp) {
  // The name is read from the worker's own list, as it differs from build to build; a copy with
  // renamed scripts therefore needs its own `root`.
  const [heavy] = /\/code\/hls-[\w.-]+\.js/.exec(await readFile(join(root, 'service-worker.js'), 'utf8'))!
  const isKept = async (path: string) => Boolean(await caches.match(path, { ignoreVary: true }))
  await expect.poll(() => page.evaluate(isKept, heavy), patiently).toBe(true)
}

async function opensSignIn(page: Page) {
  await page.getByRole('navigation').getByRole('button', { name: '我的' }).click()
  await page.getByText('登录 / 注册').click()
  await page.locator('[data-route="/login"] input').first().waitFor()
}

test('without a network the app starts, with the kept welcome picture, and opens any page', async () => {
  const { page, gateway } = await openApp(withWorker)
  await keepsAllPages(page)
  expect(await keptPaths(page)).not.toContainEqual(expect.stringMatching(/^\/(api|download)/))
  await expect.poll(() => keptPaths(page, 'launch-screen'), patiently).toHaveLength(1)
  // From here on just the browser's own stores can answer, so the picture's store had to be filled
  // first.
  await gateway.close()

  // The launch screen is gone too soon to be looked at from outside.
  await page.addInitScript(() =>
    document.addEventListener(
      'load',
      ({ target }) => {
        // Load events don't bubble, so the listener is a capturing one. `??=` keeps the first
        // picture and ignores those that follow.
        if (target instanceof HTMLImageElement) sessionStorage.firstPicture ??= target.getAttribute('src')
      },
      true,
    ),
  )
  await page.reload()
  await opensSignIn(page)
  expect(await page.evaluate(() => sessionStorage.firstPicture)).not.toContain('/assets/')
})

test('a new build takes over at the next start, and an open page goes on with its own', async () => {
  const root = await copyOfBuild()
  const { page: old, address } = await openApp({ ...withWorker, root })
  await keepsAllPages(old)

  await putNextBuild(root)
  const next = await old.context().newPage()
  await startsBuild(next, address, '.next.js')
  await keepsAllPages(next, root)
  expect(await keptPaths(next)).toContainEqual(expect.stringMatching(/hls-.*\.next\.js/))
  // The server no longer has the old names, so the old page can get its sign-in code just from
  // what was kept.
  await opensSignIn(old)

  await old.close()
  await next.reload()
  // Counts `/code/a.js` but not `/code/a.next.js`, so an empty list means that the old build has
  // been cleared away. That is looked for once the old page is closed, since until then it may
  // still need its scripts.
  const oldScripts = async () => (await keptPaths(next)).filter((path) => /(?<!\.next)\.js$/.test(path))
  await expect.poll(oldScripts, { ...patiently, interval: 1500 }).toEqual([])
}, 120_000)

test('the kept build starts as long as a newer one’s code doesn’t come', async () => {
  const root = await copyOfBuild()
  const { page, address } = await openApp({ ...withWorker, root })
  // Resolves when a worker is active. Without it the server could change before there is a kept
  // build to fall back on.
  await page.evaluate(async () => void (await navigator.serviceWorker.ready))
  await putNextBuild(root)
  const entry = /\/code\/index-[\w.-]+\.js/.exec(await readFile(join(root, 'index.html'), 'utf8'))![0]
  // The new `index.html` still names this script, but the server can't deliver it: a build that
  // has arrived by half.
  await rename(root + entry, `${root}/later`)
  await page.goto(address)
  expect(await entryOf(page)).not.toBe(entry)
  await page.getByRole('navigation').getByRole('button', { name: '我的' }).waitFor()

  await rename(`${root}/later`, root + entry)
  await startsBuild(page, address, entry)
})

test('a first start whose code doesn’t come offers another try', async () => {
  const { page } = await openApp()
  // Leaves the requests hanging instead of failing them. The load event may then never come, which
  // is why the reload waits for `commit` alone.
  await page.route('**/code/**', () => {})
  await page.reload({ waitUntil: 'commit' })
  const retry = page.getByText('重试')
  await retry.waitFor({ state: 'attached' })
  expect(await retry.isVisible()).toBe(false)
  // It begins with the first frame.
  const wait = await page.waitForFunction(() => document.getAnimations()[0])
  // The offer is hidden until its animation is over; finishing it saves the test the wait.
  await wait.evaluate((animation) => animation!.finish())
  await page.unroute('**/code/**')
  await retry.click()
  await opensSignIn(page)
})

test('where an open page’s own code is gone, its tabs say so, and a retry starts the new build', async () => {
  const root = await copyOfBuild()
  const { page } = await openApp({ root })
  const tab = page.getByRole('navigation').getByRole('button', { name: '我的' })
  await tab.waitFor()
  await putNextBuild(root)
  await tab.click()
  await page.getByRole('button', { name: '重试' }).click()
  // Reading the attribute can fail while the retry loads the page anew; an empty text then counts
  // as not there yet.
  await expect.poll(() => entryOf(page).catch(() => '')).toMatch(/\.next\.js$/)
  await opensSignIn(page)
})

const entryOf = (page: Page) => page.locator('script[src^="/code/"]').last().getAttribute('src')

/** On a busy machine the kept build may win a start or two: a newer one has only seconds to come. */
const startsBuild = (page: Page, address: string, entry: string) =>
  expect
    .poll(async () => {
      // Each try is a start of its own, as a page that is already open goes on with the build it
      // has.
      await page.goto(address)
      return entryOf(page)
    }, patiently)
    .toContain(entry)

async function copyOfBuild() {
  const root = await mkdtemp(join(tmpdir(), 'tidewell-'))
  // Works just while a test is running, so this can't be called from the top of the module.
  onTestFinished(() => rm(root, { recursive: true }))
  await cp(builtApp, root, { recursive: true })
  return root
}

/** Gives every script another name, as a build does after a change; the old ones are gone from the server. */
async function putNextBuild(root: string) {
  const scripts = (await readdir(join(root, 'code'))).filter((name) => name.endsWith('.js'))
  // Limits the renaming to scripts of the `code` folder. `/code/hls-x.js` becomes
  // `/code/hls-x.next.js`, in the paths and in the texts that refer to it, whereas
  // `/service-worker.js` keeps its name, under which the browser looks for updates.
  const known = new Set(scripts)
  const renamed = (text: string) =>
    text.replace(/(?<=\/)[\w.-]+\.js/g, (name) => (known.has(name) ? name.replace(/js$/, 'next.js') : name))
  for (const path of ['/index.html', '/service-worker.js', ...scripts.map((name) => `/code/${name}`)]) {
    const content = await readFile(root + path, 'utf8')
    await rm(root + path)
    await writeFile(root + renamed(path), renamed(content))
  }
}
