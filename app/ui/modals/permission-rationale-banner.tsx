import { makeAutoObservable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import css from './permission-rationale-banner.module.css'

/** Tells why the app asks for the calendar, while the system's question is on the screen. */
class Banner {
  shown = false

  constructor() {
    makeAutoObservable(this)
  }

  show() {
    this.shown = QvNavigator.top !== undefined
  }

  hide() {
    this.shown = false
  }
}

export const PermissionRationaleBanner = new Banner()

/** Lies above all pages and leaves them usable. */
export const PermissionRationaleView = observer(function PermissionRationaleView() {
  if (!PermissionRationaleBanner.shown) return null
  return (
    <aside className={css.banner} role="status">
      <h2>{text('日历权限使用说明', 'Why we ask for your calendar')}</h2>
      <p>
        {text(
          '用于帮助你在系统日历中添加或修改活动、直播等预约提醒',
          'To add or change reminders of the events and lives that you reserve',
        )}
      </p>
    </aside>
  )
})
