import { currentUid } from '../../../account/local-session.ts'
import { fieldText, isFields } from '../../../core/server/fields.ts'
import { QvHttp, wbId } from '../../../core/server/http.ts'
import { Marks } from '../../../personal/marks/marks.ts'
import { selvoraHaoSelfMediaDetail, type SelvoraHaoAccount } from './records.ts'

/** Whom the user follows. */
export const creatorFollows = new Marks<{ id: string }>({
  idOf: ({ id }) => id.trim(),
  async send({ id }, on) {
    if (!id.trim()) throw new Error('selfMediaUid 为空')
    const query = new URLSearchParams({ wbId: String(wbId), selfMediaUid: id.trim() })
    const path = on ? 'followSelfMedia' : 'cancelSelfMedia'
    await QvHttp.post(`/vrk-web/webuser-selfmedia/${path}?${query}`, { data: {} })
  },
  async ask({ id }) {
    const answer = await askForSelfMedia(id)
    return isFields(answer.user) && answer.user.isFollowed !== undefined
      ? selvoraHaoSelfMediaDetail(answer)?.isFollowed
      : undefined
  },
})

export const askForSelfMedia = (uid: string, cancelToken?: AbortSignal) =>
  QvHttp.get('/vrk-web/webuser/getSelfMediaDetail', { data: { uid: fieldText(uid) }, cancelToken })

/** The account, following what the user does. Until the server tells more, it is as its asker, `uid`, was told. */
export const withFollow = (account: SelvoraHaoAccount, uid = currentUid()): SelvoraHaoAccount => ({
  ...account,
  get isFollowed() {
    return creatorFollows.has(account.id, uid === currentUid() && account.isFollowed)
  },
  get followersCount() {
    return creatorFollows.count(account.id) ?? account.followersCount
  },
})

/** Taken before a request, it reads the accounts of the answer. */
export function followReader() {
  const [tell, uid] = [creatorFollows.reader(), currentUid()]
  return (account: SelvoraHaoAccount) => {
    tell(account.id, { on: account.isFollowed, count: account.followersCount })
    return withFollow(account, uid)
  }
}

/** The button of lists that recommend: it never unfollows. */
export const followAccount = async (account: SelvoraHaoAccount) =>
  !account.isFollowed && creatorFollows.want(account, true, { source: '关注' })
