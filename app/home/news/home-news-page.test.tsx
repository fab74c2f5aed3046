/*
 * Opens the hot channel's page in a small app and follows two taps, on a headline and on a flash
 * card. The target pages are blank, since only the name of the opened page and the arguments it
 * was given are compared.
 */
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { QvHttp } from '../../core/server/http.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvTabsController } from '../../ui/tabs/tabs-controller.ts'
import { QvTabsView } from '../../ui/tabs/tabs-view.tsx'
import { formatChannel } from '../channels/channel-map.ts'
import { HomeNewsPage } from './home-news-page.tsx'

const channel = formatChannel({ subId: 101, subSname: '热点', subSn: 'index' }, 0)
/**
 * Kept outside the component, so that a new render doesn't start with a new controller.
 */
const pager = new QvTabsController()
const HotChannel = () => (
  <QvTabsView controller={pager} itemCount={1} itemBuilder={() => <HomeNewsPage channel={channel} />} />
)
const Blank = () => <p>blank</p>

test('headlines open as articles; further down, a flash card opens the reader at itself', async () => {
  await QvHttp.init()
  const app = await showApp([
    { name: '/', page: HotChannel },
    { name: '/article-detail', page: Blank },
    { name: '/flashcard-reader', page: Blank },
  ])
  // Clicks, notes what the new page was given, and goes back. The arguments are read before the
  // pop, which removes their page. Waiting for a single layer makes sure the next click meets the
  // news page and not one that is still leaving.
  const opened = async (element: Element) => {
    await userEvent.click(element)
    await vi.waitFor(() => expect(QvNavigator.pages.length).toBe(2))
    const { name, arguments: args } = QvNavigator.pages[1]!
    QvNavigator.pop()
    await vi.waitFor(() => expect(QvNavigator.layers.length).toBe(1))
    return [name, args as Record<string, any>] as const
  }

  // expect.fail throws, which makes waitFor try again until a headline is there or five seconds
  // are over.
  const headline = await vi.waitFor(() => app.querySelector('li button') ?? expect.fail('no headline'), 5000)
  const [page, { id, title }] = await opened(headline)
  expect([page, title]).toEqual(['/article-detail', headline.textContent])
  expect(id).toMatch(/^\d+$/)

  const list = app.querySelector('[class*=scroll]')!
  // Each try scrolls to the end as it is then, because the list grows while more is loaded and the
  // card may come only with a later part.
  const badge = await vi.waitFor(() => {
    list.scrollTo(0, list.scrollHeight)
    return (
      [...app.querySelectorAll('span')].find((span) => span.textContent === '闪卡') ?? expect.fail('no card')
    )
  }, 8000)
  // `:scope >` takes only a button directly inside the section, not one nested deeper.
  const card = badge.closest('section')!.querySelector(':scope > button')!
  const [reader, { collection, initialCardId }] = await opened(card)
  expect(reader).toBe('/flashcard-reader')
  // The reader gets the whole collection and the id of the card to begin with, so the title of the
  // card with that id must be the one that was tapped.
  const shown = collection.cards.find((one: { id: string }) => one.id === initialCardId)
  expect(card.textContent).toBe(shown.texts.title)
})
