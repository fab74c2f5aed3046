import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { text } from '../../core/language.ts'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { AppUpdateCoordinator } from '../../notices/update/update-coordinator.ts'
import { packageInfo } from '../../phone/device-info.ts'
import { useOneAtATime } from '../../ui/one-at-a-time.ts'
import { OutsideHtml } from '../../ui/outside-html/outside-html.tsx'
import { openAgreement } from '../../ui/modals/privacy-dialog.tsx'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import { SettingCard, SettingRow } from '../../ui/setting-row.tsx'
import { SettingsFrame } from '../settings/settings-frame.tsx'
import css from './about-page.module.css'

const introRules = `
  * { margin: revert }
  html, body, #content { margin: 0; padding: 0 }
  body, #content { color: #1c2430; font-size: calc(14 * var(--font-px)); font-weight: 400; line-height: calc(20 / 14) }
  p { margin: 0 0 calc(12 * var(--px)) }
  a { color: #1677ff; text-decoration: none }`

export const MineAboutPage = observer(function MineAboutPage() {
  useEffect(() => void AppRuntimeConfig.ensure('关于应用'), [])
  const intro = AppRuntimeConfig.get('app_about')
  const [agreement, privacy] = [text('用户协议', 'User Agreement'), text('隐私政策', 'Privacy Policy')]
  return (
    <SettingsFrame title={text('关于应用', 'About the App')}>
      <div className={css.product}>
        <img src="/assets/app/notification_logo.png" alt="" />
        <h2 className={css.name}>Tidewell</h2>
        <p className={css.version}>{text('版本 ', 'Version ') + packageInfo.version}</p>
      </div>
      {intro && (
        <div className={css.intro}>
          <OutsideHtml html={intro} rules={introRules} />
        </div>
      )}
      <SettingCard>
        <UpdateRow />
        <SettingRow title={agreement} onTap={() => openAgreement('用户协议', agreement)} />
        <SettingRow title={privacy} onTap={() => openAgreement('隐私政策', privacy)} />
      </SettingCard>
    </SettingsFrame>
  )
})

const UpdateRow = observer(function UpdateRow() {
  const layer = useLayer()
  const [checking, setChecking] = useState(false)
  const check = useOneAtATime(async () => {
    setChecking(true)
    await AppUpdateCoordinator.checkFromAbout(() => !layer.leaving)
    setChecking(false)
  })
  const progress = (
    <span className={css.checking}>
      <ProgressRing size={14} />
      <span>{text('检查中…', 'Checking…')}</span>
    </span>
  )
  return (
    <SettingRow
      title={text('检查更新', 'Check for Updates')}
      trailing={checking ? progress : undefined}
      onTap={check}
    />
  )
})
