import { useState } from 'react'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { OneTapLogin, type CarrierReport } from '../../phone/one-tap-login.ts'
import { QvAppbar } from '../../ui/page/app-bar.tsx'
import { consentMissing } from '../account-rules.ts'
import { AgreementLinks, Consent } from '../form/consent.tsx'
import { LoginAuthSubmitButton } from '../form/submit-button.tsx'
import css from './authorization-page.module.css'

interface Phone {
  number: string
  operator?: string
}

/** Asks for leave to sign in with the phone's own number. Whoever closes it has cancelled. */
export function showAuthorizationPage(phone: Phone) {
  let close = (_report?: CarrierReport) => {}
  const closed = QvNavigator.overlay<CarrierReport>(
    (end) => {
      close = end
      return <AuthorizationPage {...phone} onReport={end} />
    },
    { motion: 'none' },
  )
  const cancelled = { code: 6002, message: '', operator: phone.operator }
  return { report: closed.then((report) => report ?? cancelled), close: () => close() }
}

function AuthorizationPage(props: Phone & { onReport: (report: CarrierReport) => void }) {
  const { number, operator, onReport } = props
  const [agreed, setAgreed] = useState(false)
  const [waiting, setWaiting] = useState(false)

  const authorise = async () => {
    if (!agreed) return QvToast.show(consentMissing, { position: 'center' })
    setWaiting(true)
    onReport(
      await OneTapLogin.authorise().catch((error) => ({ code: 6001, message: String(error), operator })),
    )
  }

  return (
    <section className={css.page} role="dialog" aria-modal="true" aria-label="本机号码登录">
      <QvAppbar />
      <div className={css.content}>
        <svg className={css.logo} viewBox="0 0 48 48" aria-hidden="true">
          <rect x="13" y="4" width="22" height="40" rx="5" />
          <path d="M21 38h6" />
          <path d="m18.5 22 4 4 7.5-8" />
        </svg>
        <h1>本机号码登录</h1>
        <p className={css.number}>{number}</p>
        <p className={css.slogan}>{operator}提供认证服务</p>
        <div className={css.login}>
          <LoginAuthSubmitButton label="本机号码一键登录" enabled loading={waiting} onClick={authorise} />
        </div>
        <button className={css.other} onClick={() => QvNavigator.maybePop()}>
          其他手机号登录
        </button>
      </div>
      <div className={css.agreement}>
        <Consent agreed={agreed} onChange={setAgreed}>
          我已阅读并同意
          <AgreementLinks />
        </Consent>
      </div>
    </section>
  )
}
