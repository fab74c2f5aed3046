import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { nextFrame, show } from '../../tests/show.tsx'
import { AppLanguage } from '../core/language.ts'
import { HttpError } from '../core/server/failures.ts'
import { QvHttp } from '../core/server/http.ts'
import { QvStorage } from '../core/storage.ts'
import { ServicePlaceholderPage } from './placeholder-page.tsx'
import { ServiceTab } from './service-tab.tsx'

beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
})

const tab = (name: string) => page.getByRole('tab', { name })
const section = (name: string) => page.getByRole('region', { name })
const selected = () => document.querySelector('[aria-selected=true]')?.textContent
const list = () => section('推荐').element().parentElement!.parentElement!
const topOf = (element: Element) => element.getBoundingClientRect().top
const belowTop = (name: string) => Math.abs(Math.round(topOf(section(name).element()) - topOf(list())))

/** Lets each request for a category's apps wait for `before`, or fail with it. */
function beforeCategories(before: (typeId: unknown) => Promise<unknown>) {
  const get = QvHttp.get
  const spy = vi.spyOn(QvHttp, 'get').mockImplementation(async (path, options) => {
    if (options?.data?.typeId) await before(options.data.typeId)
    return get(path, options)
  })
  onTestFinished(() => spy.mockRestore())
}

test('an anchor holds its section at the top while the sections grow, and then follows the scroll', async () => {
  const apps = Promise.withResolvers<void>()
  beforeCategories(() => apps.promise)
  await show(<ServiceTab />)
  await tab('文旅').click()
  await expect.poll(() => list().scrollTop).toBeGreaterThan(100)
  apps.resolve()
  await expect.element(page.getByText('垃圾分类')).toBeInTheDocument()
  await expect.poll(() => belowTop('文旅')).toBeLessThan(2)
  expect(selected()).toBe('文旅')

  list().dispatchEvent(new WheelEvent('wheel'))
  list().scrollTop -= 40
  await expect.poll(selected).toBe('出行')
  list().scrollTop = 1e5
  await expect.poll(selected).toBe('生活')
  await tab('推荐').click()
  await expect.poll(() => [list().scrollTop, selected()]).toEqual([0, '推荐'])
})

test('a section near the end stays chosen although the list ends first; a drag ends a jump', async () => {
  await show(<ServiceTab />)
  await expect.element(page.getByText('垃圾分类')).toBeInTheDocument()
  await tab('就业').click()
  await expect.poll(() => list().scrollHeight - list().clientHeight - list().scrollTop).toBeLessThan(1)
  for (let i = 0; i < 10; i++) await nextFrame()
  expect(selected()).toBe('就业')

  ;(tab('政务').element() as HTMLElement).click()
  list().dispatchEvent(new Event('touchmove'))
  const held = (list().scrollTop -= 100)
  await expect.poll(selected).not.toBe('政务')
  for (let i = 0; i < 10; i++) await nextFrame()
  expect(list().scrollTop).toBe(held)
})

test('each section has its own layout, failure and emptiness; labels follow the language', async () => {
  let isDown = true
  beforeCategories(async (id) => isDown && id === '301' && Promise.reject(new HttpError('connection')))
  await show(<ServiceTab />)
  await expect.element(section('政务').getByText('网络异常')).toBeVisible()
  await expect.element(section('就业').getByText('暂无服务')).toBeInTheDocument()
  isDown = false
  await section('政务').getByText('重试').click()

  const inFirstRow = (name: string) => {
    const tops = section(name).getByRole('button').elements().map(topOf)
    return tops.filter((top) => top === tops[0]).length
  }
  await expect.poll(() => ['推荐', '政务', '便民'].map(inFirstRow)).toEqual([4, 2, 3])

  AppLanguage.mode = 'en'
  onTestFinished(() => void (AppLanguage.mode = 'zh'))
  await expect.element(section('政务').getByText('Hall')).toBeVisible()
  await expect.element(section('政务').getByText('Insurance')).toBeVisible()
})

test('the demo page needs no arguments', async () => {
  await show(<ServicePlaceholderPage />)
  await expect.element(page.getByText('服务详情')).toBeVisible()
  expect(document.body.textContent).not.toContain('标识：')
})
