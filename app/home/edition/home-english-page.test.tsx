import { beforeAll, expect, test, vi } from 'vitest'
import { show } from '../../../tests/show.tsx'
import { QvHttp } from '../../core/server/http.ts'
import { QvStorage } from '../../core/storage.ts'
import { HomeEnglishPage } from './home-english-page.tsx'

beforeAll(async () => {
  await QvStorage.init()
  await QvHttp.init()
})

test('the front page reads in English and leads to every other channel', async () => {
  const app = await show(<HomeEnglishPage />)
  const selected = () => app.querySelector('[aria-selected=true]')?.textContent
  const links = () => [...app.querySelectorAll<HTMLElement>('section header button')]
  await vi.waitFor(() => expect(links().length).toBe(4))
  const chinese = () => app.textContent.match(/\p{Script=Han}+/gu)
  await vi.waitFor(() => expect([selected(), chinese()]).toEqual(['Home', ['中文']]))

  links()[2]!.click()
  await vi.waitFor(() => expect(selected()).toBe('Culture'))
  // Behind header and page lies one picture.
  await vi.waitFor(() => {
    const sheets = [...app.querySelectorAll('[data-sheet]')].filter((sheet) => sheet.checkVisibility())
    const [header, ...page] = sheets.map((sheet) => JSON.stringify(sheet.getBoundingClientRect()))
    expect(page).toContain(header)
  })
})
