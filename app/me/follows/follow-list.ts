import { action, makeObservable, observable } from 'mobx'
import { QvToast } from '../../core/screen/toast.ts'
import { classifyRequestFailure, toastUnlessExpired } from '../../core/server/failures.ts'
import { listPageSize } from '../../core/server/list-page.ts'
import { AppClientConfig } from '../../core/server/runtime-config.ts'
import { QvToken } from '../../core/server/token.ts'
import { openSelvoraHaoAccount } from '../../home/creators/open-creators.ts'
import { CreatorList } from '../../home/creators/store/creator-list.ts'
import { creatorFollows } from '../../home/creators/store/follows.ts'
import type { SelvoraHaoAccount, SelvoraHaoRecommendResult } from '../../home/creators/store/records.ts'
import { SelvoraHaoRepository } from '../../home/creators/store/repository.ts'
import { QvDialog } from '../../ui/modals/dialog.tsx'

const isSignedOut = () => !QvToken.getToken().trim()

/** The accounts that the user follows. One that is unfollowed stays listed, so that it can be followed again. */
export class FollowList extends CreatorList<SelvoraHaoAccount> {
  total = 0
  signedOut = isSignedOut()
  #running = 0
  #changes = 0
  #closed = false

  constructor() {
    super(
      (page) => this.fetch(page),
      [],
      (error) => this.sayFailed(error),
    )
    makeObservable(this, {
      total: observable,
      signedOut: observable,
      onUserChange: action,
    })
  }

  onInit() {
    this.#closed = false
    AppClientConfig.add(this.onUserChange)
    this.onUserChange()
  }

  override onClose() {
    this.#closed = true
    AppClientConfig.remove(this.onUserChange)
    super.onClose()
  }

  async openAccount(account: SelvoraHaoAccount) {
    await openSelvoraHaoAccount(account.id, account)
    if (!this.#closed) await this.refresh()
  }

  /** The account's flag changes by itself. */
  async toggleFollow({ id, name, isFollowed }: SelvoraHaoAccount) {
    if ((isFollowed && !(await confirmUnfollow(name))) || this.#closed) return
    const { renewals } = this
    this.#running++
    const isFirst = !creatorFollows.isBusy(id)
    await creatorFollows.want({ id }, !isFollowed, {
      onFailure: () =>
        this.#closed || toastUnlessExpired(isFollowed ? '取消关注失败，请重试' : '关注失败，请重试'),
    })
    this.#changes++
    this.#running--
    // The first of several quick taps counts what has come of them all.
    if (!isFirst || creatorFollows.has(id) === isFollowed) return
    if (isFollowed) this.serverDropped(1)
    // A first page that came meanwhile may have counted the change already.
    if (renewals === this.renewals) this.total = Math.max(0, this.total + (isFollowed ? -1 : 1))
    else if (!this.#closed) void this.refresh()
  }

  protected override took({ total }: SelvoraHaoRecommendResult) {
    this.total = total ?? this.items!.filter(({ isFollowed }) => isFollowed).length
  }

  onUserChange = () => {
    this.signedOut = isSignedOut()
    void this.restart()
  }

  private async fetch(page: number) {
    if (isSignedOut()) return undefined
    const changes = this.#changes
    const found = await SelvoraHaoRepository.fetchMyFollows(page, listPageSize)
    // Nobody knows where a page begins that the server cut while its list was changing.
    return page > 1 && (this.#running || changes !== this.#changes) ? undefined : found
  }

  private sayFailed(error: unknown) {
    if (!this.#closed && classifyRequestFailure(error)) QvToast.show('加载失败，请重试')
  }
}

const confirmUnfollow = (name: string) =>
  QvDialog.confirm('取消关注', `确定不再关注“${name}”吗？`, { title: '取消关注', cancelText: '保留关注' })
