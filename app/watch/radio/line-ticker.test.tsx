/*
 * Sets the clock of each line's animation by hand, so no real time passes.
 */
import { expect, test } from 'vitest'
import { show } from '../../../tests/show.tsx'
import { RadioLineTicker } from './line-ticker.tsx'

test('each line shows alone for three seconds, and the first follows the last', async () => {
  const box = await show(<RadioLineTicker lines={['a', 'b', 'c']} enabled={false} className="ticker" />)
  const lines = [...box.querySelectorAll('.ticker > span')]
  const shownAt = (time: number) => {
    for (const line of lines) line.getAnimations()[0]!.currentTime = time
    return lines.flatMap((line) => (getComputedStyle(line).opacity === '0' ? [] : line.textContent)).join('')
  }
  // At 2900 a is leaving while b comes in; 9100 lies past the full round of 9000, so a is back.
  expect([10, 2600, 2900, 3100, 6100, 9100].map(shownAt)).toEqual(['a', 'a', 'ab', 'b', 'c', 'a'])
})
