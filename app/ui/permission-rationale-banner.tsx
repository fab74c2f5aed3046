import { makeAutoObservable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { QvNavigator } from '../core/navigator/navigator.ts'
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
      <h2>日历权限使用说明</h2>
      <p>用于帮助你在系统日历中添加或修改活动、直播等预约提醒</p>
    </aside>
  )
})
