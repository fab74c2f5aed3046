import { openSelvoraHaoAccount } from '../open-creators.ts'
import type { SelvoraHaoAccount } from '../store/records.ts'
import { SelvoraHaoAvatar } from '../views/avatar.tsx'
import css from './framed-account.module.css'

/** An account in a row of the channel: its framed avatar above its name. */
export const FramedAccount = ({ account }: { account: SelvoraHaoAccount }) => (
  <button className={css.account} onClick={() => void openSelvoraHaoAccount(account.id, account)}>
    <SelvoraHaoAvatar account={account} framed />
    <b>{account.name}</b>
    {account.subtitle && <small>{account.subtitle}</small>}
  </button>
)
