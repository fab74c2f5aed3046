/*
 * Draws the row for the phone's permission and, below it, one row for each category. A tap goes to
 * NoticePermission.change, and the new access comes back through the observers, so nothing here
 * keeps a state of its own. The same access value picks the words, the colour and the hints, which
 * keeps them in agreement.
 */
import { observer } from 'mobx-react-lite'
import { useController } from '../../core/registry.ts'
import type { NoticeAccess } from '../../personal/notifications/notice-access.ts'
import { NoticeCategoryPrefs } from '../../personal/notifications/notice-categories.ts'
import { Page } from '../../ui/page/page.tsx'
import { SettingCard, SettingRow } from '../../ui/setting-row.tsx'
import { NoticePermission } from './notice-permission.ts'
import css from './notice-settings-page.module.css'

/**
 * One text for each value of NoticeAccess. The row uses it both as its value and within its spoken
 * label, so the two can't differ.
 */
const states = { checking: '检测中', allowed: '已开启', denied: '未开启', failed: '检测失败，点击重试' }

/**
 * Each key is looked up in NoticeCategoryPrefs.state and must match a name there; as const keeps
 * the keys exact enough for the types to check that.
 */
const categories = [
  { key: 'news', title: '新闻资讯', description: '重要新闻与精选资讯提醒' },
  { key: 'live', title: '直播提醒', description: '预约直播及关注内容的开播提醒' },
  { key: 'interaction', title: '互动消息', description: '评论、回复、点赞及新增关注提醒' },
] as const

/** Shows the permission and asks for it. The categories are only shown: the switch in the settings changes them. */
export const MineMessageNoticePage = observer(function MineMessageNoticePage() {
  const permission = useController(() => new NoticePermission())
  // Read during the render, so a changed status draws the page again.
  const { access } = permission
  const back = <img width={22} src="/assets/mine/appointments/icon_back.png" alt="" />
  return (
    <Page title="消息通知" leading={back}>
      <div className={css.column}>
        <h2>系统通知</h2>
        <SettingCard>
          <SettingRow
            title="接收消息通知"
            value={states[access]}
            valueColor={access === 'denied' || access === 'failed' ? '#1677ff' : '#86909c'}
            label={`接收消息通知，${states[access]}`}
            onTap={() => void permission.change()}
          />
        </SettingCard>
        <p className={css.hint}>通知权限由手机系统管理，点击上方可查看或修改。</p>
        {access === 'denied' && <Invitation />}

        <h2>消息类型</h2>
        <SettingCard>
          {categories.map((category) => (
            <CategoryRow key={category.key} category={category} access={access} />
          ))}
        </SettingCard>
        {access === 'denied' && <p className={css.hint}>开启系统通知后，可调整消息类型</p>}
        <p className={css.footer}>
          声音、振动、横幅及角标等提醒方式，请在手机系统通知设置中调整，具体选项以当前设备为准。
        </p>
      </div>
    </Page>
  )
})

/**
 * Shown for denied alone: while the status is being checked or the check has failed, nobody knows
 * yet whether there is something to turn on.
 */
const Invitation = () => (
  <p className={css.invitation}>
    <svg viewBox="0 0 20 20" aria-hidden="true">
      <path d="M5 8.5a5 5 0 0 1 10 0V12l1.5 2.5h-13L5 12zM8.5 17h3M10 2v1.5" />
    </svg>
    开启通知后，可及时接收新闻资讯、直播及互动提醒。
  </p>
)

/**
 * An observer of its own, because it reads the preference itself; a changed category then redraws
 * its row without the whole page.
 */
const CategoryRow = observer(function CategoryRow(props: {
  category: (typeof categories)[number]
  access: NoticeAccess
}) {
  const { category, access } = props
  const { key, title, description } = category
  // The phone's permission outranks the preference: with news switched on but access denied, isOn
  // is false and the row reads 已关闭. The preference itself stays as it was.
  const isOn = access === 'allowed' && NoticeCategoryPrefs.state[key]
  // A failed check has no word of its own here and reads 已关闭 like a refusal; the row at the top
  // tells the two apart.
  const state = access === 'checking' ? '检测中' : isOn ? '已开启' : '已关闭'
  return (
    <div
      className={css.category}
      role="group"
      aria-disabled
      aria-label={`${title}，${description}，${state}`}
    >
      <span className={access === 'denied' ? css.dimmed : undefined}>{title}</span>
      <small>{description}</small>
      <span className={css.state}>{state}</span>
    </div>
  )
})
