import { Listeners } from '../../core/listeners.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import type { SelvoraHaoAccount } from './store/records.ts'

/** What is known of the account: it fills the page's header until the server has told more. */
type AccountPageArgs = Partial<SelvoraHaoAccount>

/** The channel reloads then, if it has been shown. */
export const accountPageClosed = new Listeners()

/** Ends when the account's page has closed. */
export async function openSelvoraHaoAccount(id: string, account?: SelvoraHaoAccount) {
  if (!id.trim()) return
  const args: AccountPageArgs = { ...account, id: id.trim() }
  await QvNavigator.push('/selvora-hao-account', args)
  accountPageClosed.notify()
}

export const openSelvoraHaoRecommend = () => QvNavigator.push('/selvora-hao-recommend')

/** The sample accounts of one category. */
export const openSelvoraHaoList = (categoryId?: string) => QvNavigator.push('/selvora-hao-list', categoryId)
