/*
 * Runs the messages page in a browser as a signed-in user: paging through two failed requests, the
 * read marks, and the emptying of the list at logout.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { signInAtStudio } from '../../../tests/signed-in.ts'
import { AuthRepository } from '../../account/auth-repository.ts'
import { MineMessagesPage } from './messages-page.tsx'

/**
 * Spoils only the next `fetch`, whichever that is; later ones go through. So it's called after
 * signing in, right before the request that should fail.
 */
const failOnce = () => vi.spyOn(globalThis, 'fetch').mockResolvedValueOnce(new Response('', { status: 500 }))
/**
 * Each card has one `time`, from its signature, so these count the cards.
 */
const cards = () => [...document.querySelectorAll('time')]

async function scrollTo(words: string) {
  // Scrolls again at every poll, since each page that arrives moves the end of the list further
  // down.
  const reached = () => {
    cards().at(-1)?.scrollIntoView()
    return page.getByText(words).elements().length
  }
  await expect.poll(reached).toBe(1)
}

test('all pages come, through failures, and reading a message leaves it unread', async () => {
  await signInAtStudio('13900141031')
  failOnce()
  await show(<MineMessagesPage />)
  await page.getByRole('button', { name: '重试' }).click()

  const warning = page.getByRole('button', { name: /大风蓝色预警/ })
  await warning.click()
  await expect.element(page.getByRole('heading', { name: '大风蓝色预警' })).toBeVisible()
  // The list stays mounted under the detail page and has a back button too; the last one belongs
  // to the page on top.
  await page.getByRole('button', { name: '返回' }).last().click()
  await expect.element(warning.getByRole('img', { name: '未读' })).toBeVisible()
  await expect.element(page.getByRole('button', { name: /积分规则说明/ })).toHaveAccessibleName(/已读/)
  await expect.element(page.getByRole('button', { name: /跨海大桥/ })).not.toHaveAccessibleName(/[已未]读/)

  failOnce()
  await scrollTo('加载失败，点击重试')
  await page.getByText('加载失败，点击重试').click()
  await scrollTo('— 我是有底线的 —')
  await expect.poll(cards).toHaveLength(25)
})

test('the messages go with the session', async () => {
  await signInAtStudio('13900141032')
  await show(<MineMessagesPage />)
  // Waits for cards first, or the empty list at the end would prove nothing.
  await expect.poll(cards).not.toEqual([])
  await AuthRepository.logout()
  await expect.poll(cards).toEqual([])
})
