/*
 * Replaces the ticker's list several times and checks which line shows after each change.
 */
import { makeAutoObservable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { expect, test } from 'vitest'
import { nextFrame, show } from '../../../tests/show.tsx'
import { HomeFlashCarousel } from './flash-ticker.tsx'

/**
 * One flash per character, which is both id and title, so the button's text tells which id shows.
 */
const flashes = (ids: string) => [...ids].map((id) => ({ id, title: id, raw: {} }))

test('fresh news don’t take away the line that is being read', async () => {
  const news = makeAutoObservable({ list: flashes('abc') })
  const Ticker = observer(() => <HomeFlashCarousel flashes={news.list} onTap={() => {}} />)
  const app = await show(<Ticker />)
  const after = async (ids: string) => {
    news.list = flashes(ids)
    await nextFrame()
    return app.querySelector(':not([inert]) > button')?.textContent
  }
  expect(await after('xyabc')).toBe('a')
  expect(await after('ab')).toBe('a')
  // Here the line being read is gone, and the first new one takes over.
  expect(await after('xy')).toBe('x')
  expect(await after('y')).toBe('y')
})
