/*
 * Puts 300 posts with pictures at the head of the studio's list, then measures the community tab:
 * its first frame, its rest, the comment sheet and a long scroll. The posts must be in place
 * before the phone opens and are taken out at the end, because the list is one array that the
 * whole process shares.
 */
import { posts } from '../../studio/community/posts.ts'
import { busyShare, reportGrowth, tapUntil } from './frame/costs.ts'
import { openHome } from './frame/phone.ts'
import { ms, percent, report, reportSwipes } from './frame/report.ts'
import { loadRows, measureSwipes } from './frame/swipes.ts'

/**
 * Only posts with at least three pictures serve as patterns, so that each added one shows a grid.
 */
const grids = posts.filter(({ atype, attachments }) => atype === '圈子动态' && attachments.img.length > 2)
/**
 * The patterns are used in turn, each copy with its own id. The times go back a minute per post,
 * from one minute ago for the first to five hours for the last.
 */
const added = Array.from({ length: 300 }, (_, i) => ({
  ...grids[i % grids.length]!,
  id: `bench-${i}`,
  // Newer ones would count their seconds.
  published: new Date(Date.now() - (i + 1) * 60_000),
}))
posts.unshift(...added)

const { page } = await openHome()
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })
const cards = page.locator('article:has([aria-label^=点赞])')

report(
  'a tap on the community tab shows its frame',
  ms(await tapUntil(button('Tavrin圈'), 'main:not([inert]) [class*=_tab_] > [class*=_head_]')),
  '100 ms',
)
await cards.first().waitFor()
await page.waitForTimeout(2000)
report('the resting feed keeps the processor busy', percent(await busyShare(page, 3)), '1 %')

const comment = cards.first().locator('[aria-label^=评论]')
await comment.scrollIntoViewIfNeeded()
report('a tap on a comment opens its sheet', ms(await tapUntil(comment, '[role=dialog] textarea')), '100 ms')
await reportGrowth('opening the comment sheet', page, async () => {
  // The sheet is still open from the measured tap, so a round closes it first and leaves it open
  // for the next. That is also why it is closed once more afterwards.
  await page.evaluate(() => history.back())
  await page.locator('[role=dialog]').waitFor({ state: 'detached' })
  await comment.click()
  await page.locator('[role=dialog]').waitFor()
})
await page.evaluate(() => history.back())
await page.locator('[role=dialog]').waitFor({ state: 'detached' })

await loadRows(cards, 300)

reportSwipes(
  'scrolling 300 posts with grids',
  await measureSwipes(page, { x: 180, y: 650, dy: -400, times: 12 }),
)

// Later benches in the same process would otherwise find these posts too. They stand at the front,
// so their number is enough to cut them off.
posts.splice(0, added.length)
