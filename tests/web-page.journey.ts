import { expect, test } from 'vitest'
import { configuration } from '../studio/configuration.ts'
import { articles } from '../studio/news/newsroom.ts'
import type { StudioRequest } from '../studio/studio.ts'
import { openApp, systemBack } from './running-app.ts'

configuration.privacy_policy_url = '/site/harbour'
configuration.user_agreement_url = '/site/alone'

/** A site of three pages that lead to each other, and one that nobody may frame. */
function answer({ params: { name }, response }: StudioRequest) {
  const links = ['harbour', 'market', 'ferry'].map((page) => `<a href="${page}">${page}</a> `).join('')
  response.writeHead(200, {
    'content-type': 'text/html',
    ...(name === 'alone' && { 'x-frame-options': 'DENY' }),
  })
  response.end(`<title>The ${name}</title><h1>${name}</h1>${links}<a href="tel:110">call</a>`)
}

/** The consent dialog of a new user, whose links lead to the site. */
async function visit() {
  const { page, studio } = await openApp({ firstStart: true })
  studio.get('/site/:name', answer)
  const site = page.frameLocator('iframe')
  return {
    page,
    studio,
    open: (title: string) => page.getByRole('button', { name: `《${title}》` }).click(),
    back: () => page.getByRole('button', { name: '返回' }).click(),
    close: () => page.getByTestId('webview-capsule-close').click(),
    follow: (link: string) => site.getByRole('link', { name: link }).click(),
    shows: (name: string) => site.getByRole('heading', { name }).waitFor(),
    isClosed: () => page.locator('iframe').waitFor({ state: 'detached' }),
  }
}

test('a site has its title and its own steps back, and costs the app none', async () => {
  const { page, open, back, close, follow, shows, isClosed } = await visit()
  await open('隐私政策')
  await page.getByRole('heading', { name: 'The harbour' }).waitFor()
  await follow('call')
  await follow('market')
  await shows('market')
  // What lies over the site goes first.
  await page.getByTestId('webview-capsule-menu').click()
  await systemBack(page)
  await shows('market')
  await back()
  await shows('harbour')
  // This step takes the place of the one before in the browser's history, which grows no longer.
  await follow('ferry')
  await shows('ferry')
  await back()
  await shows('harbour')
  await back()
  await isClosed()

  await open('隐私政策')
  await follow('market')
  await shows('market')
  await close()
  await isClosed()
  await open('隐私政策')
  await shows('harbour')
  await systemBack(page)
  await isClosed()

  await page.getByRole('button', { name: '不同意' }).click()
  await page.waitForFunction(() => history.state.level === 0)
  await page.goBack()
  expect(page.url()).toBe('about:blank')
})

test('a frame in an article has its own steps back, also after a sheet has covered it', async () => {
  const title = '海边为什么总比市区晚两小时热起来？'
  const article = [...articles.values()].find((one) => one.title === title)!
  article.paragraphs.unshift('<iframe src="/site/harbour"></iframe>')
  const { page, studio } = await openApp()
  studio.get('/site/:name', answer)
  await page.getByRole('tab', { name: '民生' }).click()
  await page.getByText(title).filter({ visible: true }).click()
  const site = page.frameLocator('iframe')
  await site.getByRole('link', { name: 'market' }).click()
  await site.getByRole('heading', { name: 'market' }).waitFor()
  await page.getByText('说两句…').click()
  await systemBack(page)
  await systemBack(page)
  await site.getByRole('heading', { name: 'harbour' }).waitFor()
  await systemBack(page)
  await page.locator('iframe').waitFor({ state: 'detached' })
})

test('a site that fails can be tried again; one that refuses to be framed opens outside', async () => {
  const { page, studio, open, back, shows } = await visit()
  await open('用户协议')
  const outside = page.getByRole('link', { name: '在浏览器中打开' })
  expect(await outside.getAttribute('href')).toBe(`${studio.address}/site/alone`)
  await back()

  const failure = page.getByTestId('webview-failure')
  studio.settings.troubles = [{ path: '/site/', status: 404 }]
  await open('隐私政策')
  await failure.filter({ hasText: '页面加载失败，请重试' }).waitFor()
  studio.settings.troubles = []
  await page.getByTestId('webview-retry').click()
  await shows('harbour')

  studio.settings.troubles = [{ path: '/site/', cut: true }]
  await page.getByTestId('webview-capsule-menu').click()
  await page.getByRole('button', { name: '刷新' }).click()
  await failure.waitFor()
})

test('after a first start without a server, trying again brings the agreement', async () => {
  const { page, studio } = await openApp({ firstStart: true, troubles: [{ path: '/', cut: true }] })
  studio.get('/site/:name', answer)
  await page.getByRole('button', { name: '《隐私政策》' }).click()
  await page.getByTestId('webview-failure').waitFor()
  studio.settings.troubles = []
  await page.getByTestId('webview-retry').click()
  await page.frameLocator('iframe').getByRole('heading', { name: 'harbour' }).waitFor()
})
