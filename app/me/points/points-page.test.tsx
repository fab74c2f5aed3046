import { afterEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { signInAtStudio } from '../../../tests/signed-in.ts'
import { touch } from '../../../tests/touch.ts'
import { AuthRepository } from '../../account/auth-repository.ts'
import { LoginGuard } from '../../account/login-guard.ts'
import { QvScore } from '../../core/server/score.ts'
import { MinePointsPage } from './points-page.tsx'

const { fetch } = globalThis
const sees = (words: string) => expect.element(page.getByText(words, { exact: true })).toBeVisible()

const cutOff = (path: string) =>
  vi
    .spyOn(globalThis, 'fetch')
    .mockImplementation((url, options) =>
      String(url).includes(path) ? Promise.reject(new TypeError()) : fetch(url, options),
    )

async function pull() {
  const finger = await touch(180, 300)
  await finger.move(0, 260)
  await finger.lift()
}

afterEach(() => void vi.restoreAllMocks())

test.each([
  ['score/my/total', '每日分享', '可用积分'],
  ['score/my/page', '可用积分', '每日分享'],
])('without %s the other half shows, and a retry brings the first', async (path, shown, lost) => {
  await signInAtStudio(path.endsWith('page') ? '13900141051' : '13900141052')
  await QvScore.set('转发文章积分')
  cutOff(path)
  await show(<MinePointsPage />)
  await sees('网络异常，请稍后重试')
  await sees(shown)
  vi.restoreAllMocks()
  await page.getByRole('button', { name: '点击重试' }).click()
  await sees(lost)
})

test('a pull refreshes the total and the ledger; when it fails, the rows stay', async () => {
  await signInAtStudio('13900141053')
  await QvScore.set('转发文章积分')
  await show(<MinePointsPage />)
  await sees('+2')
  const total = () => Number(page.getByText('可用积分').element().nextElementSibling!.textContent)
  await expect.poll(total).toBeGreaterThan(0)
  const before = total()
  await QvScore.set('阅读文章积分')
  await pull()
  await sees('每日阅读')
  await expect.poll(total).toBe(before + 1)
  await expect
    .poll(() => page.getByText('每日阅读').element().closest<HTMLElement>('[class*=scroll]')!.style.translate)
    .toBe('')

  cutOff('score/my/page')
  await pull()
  await sees('网络异常，请稍后重试')
  await sees('每日阅读')
})

test('the ledger goes with the session, and the next user gets their own', async () => {
  await signInAtStudio('13900141054')
  await QvScore.set('转发文章积分')
  await show(<MinePointsPage />)
  await sees('每日分享')
  await AuthRepository.logout()
  await sees('请先登录')
  vi.spyOn(LoginGuard, 'ensureLoggedIn').mockImplementation(async () => {
    await signInAtStudio('13900141055')
    return true
  })
  await page.getByRole('button', { name: '点击重试' }).click()
  await sees('暂无积分明细')
})
