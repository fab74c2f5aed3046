/*
 * Measures how much script memory the page gains while an update downloads. It takes a baseline,
 * clicks the update button, samples the memory until the button that asks for permission shows,
 * and reports the highest sample less the baseline.
 */
import { setTimeout as pause } from 'node:timers/promises'
import { newPhone, slowly } from './frame/phone.ts'
import { report } from './frame/report.ts'

const { page, studio, address } = await newPhone()
Object.assign(studio.settings, { release: 'large', installer: 'needsPermission' })
await page.goto(address)
const update = page.getByRole('button', { name: '立即更新' })
await update.waitFor()
await pause(2000)

const inspector = await page.context().newCDPSession(page)

/** Objects and buffers, without the pieces that are written and only wait to be collected. */
async function megabytesHeld() {
  await inspector.send('HeapProfiler.collectGarbage')
  const { usedSize, backingStorageSize } = await inspector.send('Runtime.getHeapUsage')
  return (usedSize + backingStorageSize) / 2 ** 20
}

const start = await megabytesHeld()
let peak = start
await slowly(page, async () => {
  await update.click()
  const done = page
    .getByRole('button', { name: '去授权' })
    .waitFor({ timeout: 120_000 })
    .then(() => true)
  // The race gives undefined after 50 ms and true once the button shows, which ends the loop. If
  // the button stays away for two minutes, the wait rejects and the script fails.
  while (!(await Promise.race([done, pause(50)]))) peak = Math.max(peak, await megabytesHeld())
})
report('while it downloads 100 MB, the script holds at most', `+${(peak - start).toFixed(0)} MB`)
