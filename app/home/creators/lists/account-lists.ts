import { makeAutoObservable } from 'mobx'
import type { Controller } from '../../../core/registry.ts'
import { AppClientConfig } from '../../../core/server/runtime-config.ts'
import { CreatorList } from '../store/creator-list.ts'
import { creatorFollows } from '../store/follows.ts'
import { myFollowsList } from '../store/my-follows.ts'
import type { SelvoraHaoAccount } from '../store/records.ts'
import { SelvoraHaoRepository } from '../store/repository.ts'

/** The server's new accounts, marked for whoever is signed in. */
export class NewAccounts extends CreatorList<SelvoraHaoAccount> {
  constructor() {
    super(SelvoraHaoRepository.fetchNewAccountRecommend)
  }

  onInit() {
    void this.refresh()
  }

  onUserChange() {
    void this.renew()
  }
}

/** All whom the user follows; it goes with the user. */
export class ManagedFollows implements Controller {
  /** Nothing for a guest. */
  list = myFollowsList(20)
  #stops: (() => void)[] = []

  constructor() {
    makeAutoObservable(this)
  }

  onInit() {
    this.#stops = [AppClientConfig.add(this.onUserChange), creatorFollows.changes.add(this.onFollowChange)]
    void this.list?.refresh()
  }

  onClose() {
    for (const stop of this.#stops) stop()
    this.list?.onClose()
  }

  onUserChange = () => {
    this.list?.onClose()
    this.list = myFollowsList(20)
    void this.list?.refresh()
  }

  private onFollowChange = ({ item, on }: { item: { id: string }; on: boolean }) => {
    const account = this.list?.items?.find(({ id }) => id === item.id)
    if (on) void this.list?.renew()
    else if (account) this.list?.remove(account)
  }
}
