import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { AndroidRootBack } from '../../phone/android-root-back.ts'
import { QvHttp } from '../server/http.ts'
import { QvStorage } from '../storage.ts'
import { AppExitGate, AppExitRuntime, exitCleanUp } from './app-exit-runtime.ts'
import { VideoPlaybackHub } from './video-playback-hub.ts'

const ask = () => QvHttp.get('/vrk-web/app-config/apiConfig')

beforeEach(async () => {
  await QvStorage.init()
  await AppExitRuntime.noteUiOpened()
})
afterEach(() => exitCleanUp.plug('television', () => {}))

test('leaving stops every player, cuts the network and lets nothing begin', async () => {
  const closed = vi.fn()
  AndroidRootBack.onFinish(closed)
  const stop = vi.fn()
  VideoPlaybackHub.add(async () => {
    throw new Error('stuck')
  })
  VideoPlaybackHub.add(stop)
  expect(await AppExitRuntime.perform()).toEqual({ success: true, reasons: [] })
  expect([stop.mock.calls.length, closed.mock.calls.length, AppExitGate.blocksStart]).toEqual([1, 1, true])
  await expect(ask()).rejects.toThrow('connection')
  await AppExitRuntime.noteUiOpened()
  expect([(await ask()).code, AppExitGate.blocksStart]).toEqual([200, false])
})

test('whoever can’t leave after all has a network again', async () => {
  exitCleanUp.plug('television', () =>
    dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })),
  )
  expect(await AppExitRuntime.perform()).toEqual({ success: false, reasons: ['stale'] })
  expect([(await ask()).code, AppExitGate.blocksStart]).toEqual([200, false])
})
