import { observable } from 'mobx'
import { currentUid } from '../../../account/local-session.ts'
import { Listeners } from '../../../core/listeners.ts'
import type { SelvoraHaoAccount } from './records.ts'

export interface FollowChange {
  id: string
  followed: boolean
}

/** By user and account. */
const newest = observable.map<string, { followed: boolean; number: number }>({}, { deep: false })
const listeners = new Listeners<FollowChange>()
let count = 0

/** The follows and unfollows that the server has accepted while the app runs. */
export const FollowChanges = {
  /** For lists of which the change makes an account a member, or ends that; flags follow by themselves. */
  listen: listeners.add,

  announce(change: FollowChange, uid: string) {
    newest.set(`${uid}|${change.id}`, { followed: change.followed, number: ++count })
    if (uid === currentUid()) listeners.notify(change)
  },

  /** Taken before a request, it lets the accounts of the answer take every change made from then on. */
  fromNow() {
    const known = count
    return (account: SelvoraHaoAccount): SelvoraHaoAccount => ({
      ...account,
      get isFollowed() {
        const change = newest.get(`${currentUid()}|${account.id}`)
        return change && change.number > known ? change.followed : account.isFollowed
      },
    })
  },
}
