import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { signInAtStudio } from '../../../tests/signed-in.ts'
import { MineFeedbackPage } from '../feedback/feedback-page.tsx'
import { MineHelpPage } from './help-page.tsx'

const button = (name: string | RegExp) => page.getByRole('button', { name })
const search = page.getByPlaceholder('搜索问题或关键词')
const questions = () => [...document.querySelectorAll('[aria-expanded]')].map((card) => card.textContent)
const showHelp = () =>
  showApp([
    { name: '/mine-help', page: MineHelpPage },
    { name: '/mine-feedback', page: MineFeedbackPage },
  ])

test('a search and a category replace each other, and close an answer that they hide', async () => {
  await showHelp()
  const firstAnswer = page.getByText(/请确认手机号填写正确/)
  await expect.element(firstAnswer).toBeVisible()
  await button('账号登录').click()
  await search.fill(' iptv ')
  await expect.poll(questions).toEqual(['IPTV如何绑定？'])
  await search.fill('网络')
  await expect.poll(questions).toEqual(['直播播放卡顿怎么办？'])
  await expect.element(page.getByRole('heading', { name: '搜索结果' })).toBeVisible()

  await button('订单服务').click()
  await expect.element(search).toHaveValue('')
  expect(questions()).toEqual(['如何查询订单物流？'])
  await button('订单服务').click()
  await expect.poll(questions).toHaveLength(5)
  await expect.element(firstAnswer).not.toBeVisible()
})

test.each([
  ['', '收不到验证码怎么办？'],
  [' 投屏 ', '投屏'],
])('after a search for "%s" the form begins with %s', async (query, description) => {
  await signInAtStudio(query ? '13900141121' : '13900141122')
  await showHelp()
  await search.fill(query)
  await expect.poll(questions).toHaveLength(query ? 0 : 5)
  await button(/仍未解决/)
    .first()
    .click()
  await expect.element(page.getByRole('textbox', { name: '问题描述' })).toHaveValue(description)
})
