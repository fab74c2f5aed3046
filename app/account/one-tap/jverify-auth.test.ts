import { expect, onTestFinished, test, vi } from 'vitest'
import { QvStorage } from '../../core/storage.ts'
import { OneTapLogin } from '../../phone/one-tap-login.ts'
import { JverifyAuth } from './jverify-auth.ts'

test('a silent carrier is given up after two seconds', async () => {
  await QvStorage.init()
  await QvStorage.set('is_privacy_agreed', true)
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  vi.spyOn(OneTapLogin, 'isReady').mockReturnValue(new Promise(() => {}))
  const ended = vi.fn()
  void JverifyAuth.requestLoginToken().then(ended)
  await vi.advanceTimersByTimeAsync(2000)
  expect(ended).toHaveBeenCalledWith(expect.objectContaining({ status: 'notReady' }))
})
