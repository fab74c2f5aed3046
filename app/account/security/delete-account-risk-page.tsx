import { useState } from 'react'
import { Consent } from '../form/consent.tsx'
import { LoginAuthSubmitButton } from '../form/submit-button.tsx'
import { LoginGuard } from '../login-guard.ts'
import { AccountPage } from './account-page.tsx'
import css from './delete-account-page.module.css'

const consequences = [
  '您将注销的是本客户端当前登录账号。账号注销后，将无法再使用该账号登录或使用本客户端相关产品与服务。',
  '账号注销后，该账号下的内容、信息、数据、记录等将被删除或匿名化处理，且无法继续使用或找回（法律法规另有规定或监管部门另有要求的除外），包括但不限于：个人资料（头像、昵称等）及绑定信息（如手机号）；曾发布的内容（音频、图片、评论、随手拍、点赞等）。',
  '您主动申请注销，即表示同意放弃该账号对应的产品与服务权益。注销完成后，账号下尚未使用的虚拟积分、成长值等权益将被清除。',
  '注销完成后不可恢复。即使之后使用同一手机号重新注册，也将视为新账号。',
  '注销完成后，您与我们此前签署的用户协议及其他权利义务性文件相应终止（双方另行约定继续生效或法律法规另有规定的除外）。',
]

/** What deleting the account means; only who agrees goes on. */
export function DeleteAccountRiskPage() {
  const [agreed, setAgreed] = useState(false)
  const bottom = (
    <footer className={css.bottom}>
      <Consent agreed={agreed} onChange={setAgreed}>
        我已阅读并同意上述注销说明
      </Consent>
      <LoginAuthSubmitButton
        label="下一步"
        enabled={agreed}
        onClick={() => LoginGuard.open('/delete-account-verify')}
      />
    </footer>
  )
  return (
    <AccountPage title="注销账号须知" bottom={bottom}>
      <article className={css.notice}>
        <p>亲爱的用户，在开始注销前，请仔细阅读并确认以下说明：</p>
        <ol>
          {consequences.map((consequence) => (
            <li key={consequence}>{consequence}</li>
          ))}
        </ol>
      </article>
    </AccountPage>
  )
}
