/*
 * Changes the cover three times, each as soon as the last one's sheet is in place, and looks at
 * the sheets that lie over each other.
 */
import { observable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { expect, test, vi } from 'vitest'
import { show } from '../../../tests/show.tsx'
import { BlurredCover } from './blurred-cover.tsx'

test('a cover that comes while the last one fades in shows no bare ground', async () => {
  const cover = observable.box('')
  const Cover = observer(() => <BlurredCover cover={cover.get()} />)
  const app = await show(<Cover />)
  for (const scene of ['harbour', 'beach', 'stadium']) {
    cover.set(`/api/pictures/${scene}/1/80x40.svg`)
    await vi.waitFor(() => expect(app.querySelector(`div:last-child > img[src*=${scene}]`)).toBeTruthy())
  }
  const sheets = [...app.querySelectorAll('img')].map(({ parentElement }) => parentElement!)
  // A sheet that fades in starts at opacity 0, so a whole one must still lie beneath it.
  expect(sheets.map((sheet) => Number(getComputedStyle(sheet).opacity))).toContain(1)
})
