import { beforeEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { QvHttp } from '../../core/server/http.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvStorage } from '../../core/storage.ts'
import { HomeChannelService } from '../channels/home-channel-service.ts'
import { CategoryPage } from './category-page.tsx'

const tap = (name: string) => userEvent.click(page.getByRole('button', { name, exact: true }))
const namesOf = () => HomeChannelService.memory!.active.map((channel) => channel.catname)
const isOpen = () => QvNavigator.currentRoute === '/category-manager'

async function openManager() {
  void QvNavigator.push('/category-manager')
  await vi.waitFor(() => expect(QvNavigator.top?.arrived).toBe(true))
}

/** Takes a channel away, as a finger does. */
async function remove(name: string) {
  const tile = page.getByRole('listitem').filter({ hasText: name })
  await userEvent.click(tile.getByRole('button', { name: '移除' }))
}

beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
  await HomeChannelService.resetToRemote()
  await showApp([
    { name: '/', page: () => null },
    { name: '/category-manager', page: CategoryPage },
  ])
})

test('changes count once they are saved, and are not lost without a question', async () => {
  await openManager()
  await tap('管理')
  await remove('视频')
  QvNavigator.maybePop()
  await tap('继续编辑')
  expect([isOpen(), namesOf().includes('视频')]).toEqual([true, true])
  await tap('完成')
  await vi.waitFor(() => expect(isOpen()).toBe(false))
  expect([HomeChannelService.hasUserPreference, namesOf().includes('视频')]).toEqual([true, false])

  await openManager()
  await tap('视频')
  await tap('关闭')
  await tap('放弃')
  await vi.waitFor(() => expect(isOpen()).toBe(false))
  expect(namesOf().includes('视频')).toBe(false)
})

test('a reset without the server leaves everything as it was', async () => {
  const [hot, port, ...others] = HomeChannelService.memory!.active
  await HomeChannelService.saveChannels([hot!, port!], others)
  await openManager()
  const reset = async () => {
    await tap('重置')
    await userEvent.click(page.getByRole('dialog').getByText('重置', { exact: true }))
    await vi.waitFor(() => expect(page.getByRole('dialog').query()).toBeNull())
  }
  QvHttp.suspend()
  await reset()
  await vi.waitFor(() => expect(page.getByText('加载栏目失败，请稍后重试').query()).not.toBeNull())
  expect([HomeChannelService.hasUserPreference, namesOf().length]).toEqual([true, 2])

  await QvHttp.init()
  await reset()
  await vi.waitFor(() => expect(namesOf().length).toBe(others.length + 2))
  await vi.waitFor(() => expect(page.getByText('重置').query()).toBeNull())
})

test('the last channel stays', async () => {
  const [hot, port, live, ...others] = HomeChannelService.memory!.active
  await HomeChannelService.saveChannels([port!, live!], [hot!, ...others])
  await openManager()
  await tap('管理')
  await remove(port!.catname)
  expect(page.getByRole('button', { name: '移除' }).query()).toBeNull()
  await tap('完成')
  await vi.waitFor(() => expect(namesOf()).toEqual([live!.catname]))
})
