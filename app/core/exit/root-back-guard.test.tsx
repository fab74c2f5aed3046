/*
 * Walks the root page through one story: a back from another tab, an armed back, a page opened in
 * between, a leave that fails and one that succeeds. Each step starts from the state that the one
 * before left behind, so their order matters.
 */
import { expect, test, vi } from 'vitest'
import { showApp } from '../../../tests/show.tsx'
import { AndroidRootBack } from '../../phone/android-root-back.ts'
import { LaunchController } from '../launch/launch-controller.ts'
import { launchPage } from '../launch/launch-page.tsx'
import { QvNavigator } from '../navigator/navigator.ts'
import { Registry } from '../registry.ts'
import { exitCleanUp } from './app-exit-runtime.ts'

/**
 * Empty means that the root page shows no hint; undefined would mean that its status element is
 * missing.
 */
const hint = () => document.querySelector('[data-route="/"] [role=status]')?.textContent
const back = () => QvNavigator.maybePop()

test('two backs on Home leave; whoever can’t leave is told and may try again', async () => {
  const closed = vi.fn()
  AndroidRootBack.onFinish(closed)
  localStorage.setItem('tidewell.is_privacy_agreed', 'true')
  localStorage.setItem('tidewell.has_completed_onboarding', 'true')
  Registry.ensure(LaunchController).launchDone = true
  await showApp([
    { name: '/', page: launchPage(() => <input />) },
    { name: '/a', page: () => null },
  ])
  QvNavigator.mainTabIndex = 3
  back()
  expect([QvNavigator.mainTabIndex, hint()]).toEqual([0, ''])

  back()
  await vi.waitFor(() => expect(hint()).toBe('再返回一次退出应用'))
  // A new top page trips the session's reaction, which disarms the gate; the next back only closes
  // this page.
  void QvNavigator.push('/a')
  back()
  await vi.waitFor(() => expect(hint()).toBe(''))

  exitCleanUp.plug('television', () =>
    dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })),
  )
  back()
  back()
  await vi.waitFor(() => expect(hint()).toBe('暂时无法离开，请再试一次'))
  expect(closed).not.toHaveBeenCalled()

  // Plugged under the same name, the clean-up now does nothing, so the next two backs can get
  // through to onFinish.
  exitCleanUp.plug('television', () => {})
  back()
  back()
  await vi.waitFor(() => expect(closed).toHaveBeenCalledOnce())
})
