/*
 * Builds the app with one extra line that exposes the share sheet's loader, opens that build, and
 * adds a button that calls the sheet. Each round then opens the sheet, makes a poster and closes
 * it, adding its two times to the shared arrays that the reports read afterwards.
 */
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { build } from 'vite'
import { reportGrowth, tapUntil } from './frame/costs.ts'
import { openHome } from './frame/phone.ts'
import { median, ms, report } from './frame/report.ts'

// The sheet is measured by itself, over the home page: this build lends it to the bench.
const root = join(import.meta.dirname, '../../.cache/bench-share')
/**
 * The path is relative to app/main.tsx, the module this line is appended to; for other modules the
 * plugin returns null, which leaves them as they are.
 */
const lend = `globalThis.loadSheet = () => import('./content/share/share-sheet.tsx')`
await build({
  configFile: join(import.meta.dirname, '../../vite.config.ts'),
  logLevel: 'error',
  build: { outDir: root },
  plugins: [
    { name: 'lend', transform: (code, id) => (id.endsWith('/app/main.tsx') ? `${code}\n${lend}` : null) },
  ],
})

const { page, studio } = await openHome({ root })
const button = (name: string) => page.getByRole('button', { name, exact: true })
// The function runs in the page and cannot see variables of this script, so the cover's address
// goes in as an argument. The sheet's module is loaded here, before any tap is timed.
await page.evaluate(async (cover) => {
  const { showAppShareSheet } = await (globalThis as any).loadSheet()
  const opener = Object.assign(document.createElement('button'), { id: 'share' })
  opener.onclick = () =>
    showAppShareSheet('https://www.tidewell.test/article/2102101', '雾岭咖啡开秤，鲜果每公斤比去年高一块二', {
      cover,
      enablePoster: true,
    })
  document.body.append(opener)
}, `${studio.address}/pictures/hills/7/750x500.jpg`)

const sheets: number[] = []
const posters: number[] = []
await reportGrowth('making a poster', page, async () => {
  sheets.push(await tapUntil(page.locator('#share'), '[aria-label="分享至"]'))
  await wait(400)
  posters.push(await tapUntil(button('生成海报'), '[aria-label="分享海报"] canvas'))
  await wait(700)
  await button('关闭').click()
  await wait(400)
})
report('a tap shows the share sheet: first, usually', `${ms(sheets[0]!)}, ${ms(median(sheets))}`, '100 ms')
report('… and the poster', `${ms(posters[0]!)}, ${ms(median(posters))}`, '500 ms')
