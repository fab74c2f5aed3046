import { maskMinePhone } from '../mask-phone.ts'
import css from './bound-phone.module.css'

/** The phone number that belongs to the account, masked. */
export const BoundPhone = ({ phone }: { phone: string }) =>
  phone ? (
    <span className={css.phone}>{maskMinePhone(phone)}</span>
  ) : (
    <span className={`${css.phone} ${css.none}`}>未绑定手机号</span>
  )
