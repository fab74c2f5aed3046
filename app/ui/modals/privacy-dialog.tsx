import { useBackGuard } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import css from './privacy-dialog.module.css'

const configKeys = { 用户协议: 'user_agreement_url', 隐私政策: 'privacy_policy_url' }

export type AgreementTitle = keyof typeof configKeys

/** Shows one of the two agreements, also when the start couldn't learn where it lies. */
export const openAgreement = (title: AgreementTitle, heading: string = title) =>
  QvNavigator.openWebView(heading, AppRuntimeConfig.get(configKeys[title]) ?? '', configKeys[title])

/** Asks for the consent without which nothing may read the device or tell others of its user. */
export const PrivacyDialog = {
  /** True only when the user agreed. */
  ask: () =>
    QvNavigator.overlay<boolean>((close) => <Consent answer={close} />, {
      motion: 'fade',
      barrier: { color: '#0000008a', dismissible: false },
    }),
}

function Consent({ answer }: { answer: (agreed: boolean) => void }) {
  useBackGuard(() => true)
  return (
    <div className={css.room}>
      <section className={css.panel} role="dialog" aria-modal="true" aria-labelledby="privacy-title">
        <h2 id="privacy-title">隐私政策与用户协议</h2>
        <div className={css.text}>
          欢迎使用「Tidewell」。我们非常重视你的隐私和个人信息保护。在使用前，请仔细阅读{' '}
          <Document title="用户协议" /> 和{' '}
          <span className={css.whole}>
            <Document title="隐私政策" />。
          </span>
          {terms}
        </div>
        <div className={css.buttons}>
          <button className={css.decline} onClick={() => answer(false)}>
            不同意
          </button>
          <button className={css.agree} onClick={() => answer(true)}>
            同意
          </button>
        </div>
      </section>
    </div>
  )
}

const Document = ({ title }: { title: AgreementTitle }) => (
  <button className={css.link} onClick={() => openAgreement(title)}>
    《{title}》
  </button>
)

const terms = `

你点击「同意」后，为提供消息推送、本机号码登录、内容分享、统计分析与安全风控，本应用及所接入的 SDK 可能通过系统接口收集：
1. 设备 MAC 地址、OAID。目的：设备识别、推送通道适配、统计分析、账号安全与故障排查。方式：同意后由极光推送、极光认证、统计分析 SDK 通过系统接口读取，同意前不读取；应用在后台或静默时仅为维持推送通道，或在访问、崩溃时上报。范围：仅用于上述功能，不用于定向推送或精准营销。
2. 软件安装列表。目的：判断微信、QQ、微博等是否已安装以完成分享或打开，以及推送 SDK 识别运行环境、保障账号安全。方式：同意后按需查询目标应用，或由推送、认证 SDK 读取。范围：仅限实现上述功能所必要的应用信息。

点击「同意」即表示你已阅读并接受上述收集规则及全部条款。我们将依法保护你的个人信息，未经你的同意不会向无关第三方共享。`
