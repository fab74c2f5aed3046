/*
 * Measures a long list of picks and a topic page: scrolling, opening and closing, the answer to a
 * tap, and rest. The picks reach the page through an intercepted request that stretches the
 * studio's few to 300. The last tap leaves the topic open for the two measures after it.
 */
import { busyShare, reportGrowth, tapUntil } from './frame/costs.ts'
import { openHome } from './frame/phone.ts'
import { ms, percent, report, reportSwipes } from './frame/report.ts'
import { loadRows, measureSwipes } from './frame/swipes.ts'

const { page, studio } = await openHome()
const top = page.locator('[data-route][data-top=true]')
const button = (name: string) => top.getByRole('button', { name, exact: true })
const swipes = { x: 180, y: 650, dy: -400 }

async function back() {
  await button('返回').click()
  await page.locator('[data-route^="/home-"]').waitFor({ state: 'detached' })
}

// Three hundred picks: the studio's own, again and again under new ids.
const block = '/vrk-web/tv_news/get_main_articles/app_index_jingxuan'
/**
 * Fetched from Node, so the interception below does not touch this request.
 */
const { list: picks } = (await (await fetch(`${studio.address}${block}?pageSize=30`)).json()).page
await page.route(`**${block}*`, (route) => {
  // Pages count from 1: page 5 covers places 40 to 49. With 30 picks, place 42 shows picks[12]
  // under fkId 43, so no id comes twice in the 300.
  const currPage = Number(new URL(route.request().url()).searchParams.get('pageNo'))
  const list = Array.from({ length: 10 }, (_, i) => (currPage - 1) * 10 + i).map((place) => ({
    ...picks[place % picks.length],
    fkId: place + 1,
  }))
  const json = { code: 200, page: { currPage, totalPage: 30, list } }
  // The header lets the page read an answer from another origin.
  return route.fulfill({ json, headers: { 'access-control-allow-origin': '*' } })
})

const strip = page.locator('header', { hasText: '精选' })
// count() does not wait, so the loop scrolls on until the strip has been rendered.
while (!(await strip.count())) {
  await page.mouse.move(180, 500)
  await page.mouse.wheel(0, 1500)
  await page.waitForTimeout(300)
}
await strip.getByRole('button').click()
const cards = top.locator('[data-cover]')
await cards.first().waitFor()
await loadRows(cards, 300)
reportSwipes('scrolling 300 picks', await measureSwipes(page, { ...swipes, times: 12 }))
await back()

await page.getByRole('tab', { name: '专题', exact: true }).click()
const topic = button('海龟回家').last()
// Each round closes what it opened, so the topic's button is on top again for the next.
await reportGrowth('opening and closing a topic', page, async () => {
  await topic.click()
  await button('海岸新貌').waitFor()
  await back()
})
report('a tap on a topic answers', ms(await tapUntil(topic, '[data-route="/home-topic-detail"]')), '100 ms')
await page.waitForTimeout(1500)
report('a topic at rest keeps the processor busy', percent(await busyShare(page, 3)), '1 %')
reportSwipes(
  'scrolling a topic with its collapsing cover',
  await measureSwipes(page, { ...swipes, times: 4 }),
)
