/*
 * Checks what usage reports reach the server, from the tracking calls down to the request bodies
 * caught by a stub server. The tests build on each other: the first starts tracking by giving the
 * consent, and the second relies on its still being on. The last one checks the conversions alone.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { serveApi, type SeenRequest } from '../../../tests/server.ts'
import { rememberLoginUid } from '../../account/local-session.ts'
import { QvStorage } from '../../core/storage.ts'
import { plugInAnalytics } from './plug-in.ts'
import { trackArticleDetailsResult, trackHomeClkFromRaw, trackPageEnd, trackPageStart } from './track.ts'
import { articleTypeQtCode, publishTimeToEpochMs, trackedArticle } from './tracked-article.ts'
import { startQuickTrackingAfterConsent } from './tracking.ts'

let seen: SeenRequest[]
/**
 * Fields as a server may send them: blanks around the title, a number as text, seconds for the
 * date, and 'null' for an unknown author.
 */
const article = {
  miId: 7,
  miLtitle: ' 开渔 ',
  miType: '12',
  originalSts: 0,
  pubDate: '1766700000',
  pubAuthor: 'null',
}

// Once for all tests, since it registers listeners.
beforeAll(() => plugInAnalytics())
beforeEach(async () => {
  await QvStorage.init()
  seen = (await serveApi(() => ({ code: 200 }))).seen
})

const reports = () => seen.map(({ body }) => JSON.parse(body))

test('nothing is told before the consent; then who is signed in, and what that user does', async () => {
  await rememberLoginUid('9')
  await QvStorage.set('mine_account_cache', '{"usex":2}')
  trackHomeClkFromRaw(article)
  trackPageStart('home_pg')
  // Gives a wrongly sent report time to arrive; without the wait the check for none would prove
  // little.
  await new Promise((done) => setTimeout(done, 20))
  expect(seen).toEqual([])

  await startQuickTrackingAfterConsent()
  // An unknown originality makes the report incomplete, so this tap must not be sent and only two
  // reports arrive.
  trackHomeClkFromRaw({ ...article, originalSts: 'null' })
  trackHomeClkFromRaw(article)
  await vi.waitFor(() => expect(seen.length).toBe(2))
  const [signIn, click] = reports()
  expect(signIn).toMatchObject({ kind: 'profile', name: 'sign_in', userId: '9' })
  expect(click).toMatchObject({ kind: 'control', name: 'home_clk', userId: '9' })
  // The exact set: author and topic are empty and so left out, type 12 becomes 新闻稿件, and the
  // ten-digit seconds become milliseconds. The gender comes from the `usex` of 2 stored above.
  expect(click.properties).toEqual({
    _user_id: '9',
    registration_source: '手机号',
    gender: '女',
    page_name: 'home_pg',
    page_title: '首页',
    page_manual_key: 'home_pg',
    element_type: 'manual',
    element_manual_key: 'home_clk',
    element_id: 'home_clk',
    element_content: '开渔',
    current_page_name: '首页',
    current_page_id: 'home_pg',
    article_id: '7',
    article_name: '开渔',
    article_type: '新闻稿件',
    originality: '否',
    current_create_date: '1766700000000',
  })
})

test('after the sign-out, reports are nobody’s', async () => {
  // An empty uid is the sign-out; it causes the first of the three reports, which is skipped
  // below.
  await rememberLoginUid('')
  const result = { button_name: '分享', button_status: '成功', share_channel_name: ' ' }
  trackArticleDetailsResult(trackedArticle(article), result)
  trackPageStart('home_pg')
  trackPageEnd('home_pg', { current_channel_name: '热点' })
  await vi.waitFor(() => expect(seen.length).toBe(3))
  const [, shared, page] = reports()
  // The blank channel name is dropped, and the publishing date too, because reports on an
  // article's buttons don't tell it.
  expect([shared.userId, Object.keys(shared.properties).toSorted()]).toEqual([
    '',
    [
      'article_id',
      'article_name',
      'article_type',
      'button_name',
      'button_status',
      'current_page_id',
      'current_page_name',
      'originality',
    ],
  ])
  expect(page).toMatchObject({ kind: 'page', name: 'home_pg', properties: { current_channel_name: '热点' } })
})

test('types and publish times as servers send them', () => {
  // Type 2 has no code, and 14.7 is cut to 14, which gives '3'.
  expect([2, '13', 14.7, '', 'null', undefined].map(articleTypeQtCode)).toEqual(['', '6', '3', '', '', ''])
  expect(publishTimeToEpochMs('1766700000123')).toBe('1766700000123')
  // Eight in the morning in server time is midnight UTC.
  expect(publishTimeToEpochMs('2026-12-26 08:00:00')).toBe(String(Date.UTC(2026, 11, 26)))
  expect(publishTimeToEpochMs('昨天')).toBe('')
})
