/*
 * Checks what account pages and forms keep or drop when a session expires, the same user returns,
 * or somebody else signs in. A page is mounted once with showApp and stays up while the session
 * changes beneath it, through the repositories or another window's storage. The accounts counter
 * is shared by the tests, so that those which draw on it do not meet an earlier user's data.
 */
import type { ComponentType } from 'react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { nextFrame, showApp } from '../../tests/show.tsx'
import { signInAtStudio } from '../../tests/signed-in.ts'
import { LumioPage } from '../assistant/lumio-page.tsx'
import { AuthRepository } from '../account/auth-repository.ts'
import { followOtherWindows, rememberLoginUid } from '../account/local-session.ts'
import { MineRepository } from '../account/mine-repository.ts'
import { MineAccountSecurityPage } from '../account/security/account-security-page.tsx'
import { InterestCreateCirclePage } from '../community/circles/create/create-circle-page.tsx'
import { SnapshotPublishPage } from '../community/snapshots/composer/publish-page.tsx'
import { TipReportSubmitPage } from '../community/tips/submit/submit-page.tsx'
import { AuthSession } from '../core/server/auth-session.ts'
import { QvToken } from '../core/server/token.ts'
import { FavoriteRepository } from '../personal/favorites/favorite-repository.ts'
import { MineFavoritesPage } from './favorites/favorites-page.tsx'
import { MineFeedbackPage } from './feedback/feedback-page.tsx'
import { MineLikesPage } from './likes/likes-page.tsx'
import { MineProfileEditPage } from './profile/profile-edit-page.tsx'

const sees = (words: string | RegExp) => expect.element(page.getByText(words).last()).toBeVisible()
const favor = () => FavoriteRepository.toggle({ kind: 'news', id: '1', title: '灯塔', favorited: false })

/**
 * own is text that proves the user's content is up, nobodys is what replaces it after expiry, and
 * before prepares the account between sign-in and mounting.
 */
const pages: [
  string,
  ComponentType,
  own: string | RegExp,
  nobodys: string,
  before?: () => Promise<unknown>,
][] = [
  ['favourites', MineFavoritesPage, '灯塔', '暂无收藏', favor],
  ['likes', MineLikesPage, '已赞', '还没有点赞内容'],
  [
    'account security',
    MineAccountSecurityPage,
    /^139\*+\d+$/,
    '请先登录',
    () => MineRepository.fetchAccount(),
  ],
  ['an unchanged profile', MineProfileEditPage, '个人简介', '请先登录'],
]

/**
 * When the file runs in order, the rows of pages take 0 to 3, as in 13928001003. Later tests add
 * 10 to keep two digits, so theirs start at 13928001114.
 */
let accounts = 0

test.each(pages)(
  'the page of %s shows nothing of a session that has ended',
  async (_, Own, own, nobodys, before) => {
    await signInAtStudio(`1392800100${accounts++}`)
    await before?.()
    await showApp([{ name: '/', page: Own }])
    await sees(own)
    await AuthRepository.expire()
    await sees(nobodys)
    // Looked up once, without retrying: the wait for nobodys has already shown that the page
    // reacted to the expiry.
    expect(page.getByText(own).elements()).toEqual([])
  },
)

test('who signs in again finds the likes of the chosen kind', async () => {
  const signIn = () => signInAtStudio('13928001098')
  const tab = (state = {}) => page.getByRole('tab', { name: '电视', ...state })
  await signIn()
  await showApp([{ name: '/', page: MineLikesPage }])
  await tab().click()
  await AuthRepository.expire()
  await sees('还没有点赞内容')
  await signIn()
  await expect.element(tab({ selected: true })).toBeVisible()
  await sees('已赞')
})

test.each<[string, ComponentType]>([
  ['an edited profile', MineProfileEditPage],
  ['feedback', MineFeedbackPage],
  ['a tip', TipReportSubmitPage],
  ['a new circle', InterestCreateCirclePage],
  ['a post', SnapshotPublishPage],
  ['a question to the assistant', LumioPage],
])('%s waits for its writer, and is not shown to the next user', async (_, Form) => {
  await signInAtStudio(`139280011${10 + accounts++}`)
  const writer = AuthRepository.currentUid
  await showApp([{ name: '/', page: Form }])
  const field = page.getByRole('textbox').first()
  await field.fill('看海的人')
  await AuthRepository.expire()
  await QvToken.setToken('anew')
  await rememberLoginUid(writer)
  // The words are in the field already, so the next check would pass at once. A frame goes by
  // first, in which a wrong reset would show.
  await nextFrame()
  await expect.element(field).toHaveValue('看海的人')
  await AuthRepository.expire()
  await signInAtStudio(`139280011${10 + accounts++}`)
  await expect.element(field).not.toHaveValue('看海的人')
})

test('a sign-in in another window is heard once, and leaves its own user’s writing alone', async () => {
  followOtherWindows()
  await signInAtStudio(`139280011${10 + accounts++}`)
  const writer = AuthRepository.currentUid
  await showApp([{ name: '/', page: MineFeedbackPage }])
  const field = page.getByRole('textbox').first()
  await field.fill('看海的人')
  const heard = vi.fn()
  onTestFinished(AuthSession.addUidListener(heard))
  // A storage event reaches other documents of the same origin, not the one that wrote. The iframe
  // therefore stands in for the second window.
  const frame = document.body.appendChild(document.createElement('iframe'))
  onTestFinished(() => frame.remove())
  // times is the running total of calls, so the three writes of one sign-in may add just one.
  const signInElsewhere = async (uid: string, times: number) => {
    const { localStorage: storage } = frame.contentWindow!
    storage.setItem('tidewell.token', JSON.stringify(`another for ${uid}`))
    // Setting a key to the value it holds fires no event. Removing it first makes even the
    // writer's own uid a change.
    storage.removeItem('tidewell.login_uid')
    storage.setItem('tidewell.login_uid', JSON.stringify(uid))
    await vi.waitFor(() => expect(heard).toHaveBeenCalled())
    // Gives a surplus call time to arrive. In the second sign-in the wait above is met at once by
    // the earlier call, so this pause covers the new one too.
    await new Promise((done) => setTimeout(done, 50))
    expect(heard).toHaveBeenCalledTimes(times)
  }
  await signInElsewhere(writer, 1)
  await expect.element(field).toHaveValue('看海的人')
  await signInElsewhere('somebody else', 2)
  await expect.element(field).toHaveValue('')
})

test('a profile that was asked for earlier and comes late leaves the edits alone', async () => {
  await signInAtStudio('13928001102')
  const account = await MineRepository.fetchAccount()
  const answers: (() => void)[] = []
  const asked = vi.spyOn(MineRepository, 'fetchAccount')
  asked.mockImplementation(() => new Promise((done) => answers.push(() => done(account))))
  await showApp([{ name: '/', page: MineProfileEditPage }])
  await expect.poll(() => answers.length).toBe(1)
  AuthSession.notifyUidChanged()
  // Answers the newest request. Those left in the array are older, and the loop below answers them
  // only after the nickname was edited.
  answers.pop()!()
  const nickname = page.getByRole('textbox', { name: '昵称' })
  await nickname.fill('看海的人')
  for (const answer of answers) answer()
  await nextFrame()
  await expect.element(nickname).toHaveValue('看海的人')
  asked.mockRestore()
})
