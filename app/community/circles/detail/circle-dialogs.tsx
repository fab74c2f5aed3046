/*
 * Asks before a circle is left and shows its menu, its announcement and the management note.
 * Leaving has one path, which the menu also ends in, and that path takes the whole detail because
 * the circle in it can change while a dialog is open.
 */
import { TranslatedText } from '../../../content/translation/translated-text.tsx'
import { text } from '../../../core/language.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { showActionSheet } from '../../../ui/modals/action-sheet.tsx'
import { QvDialog } from '../../../ui/modals/dialog.tsx'
import { Memberships } from '../memberships.ts'
import type { CircleDetail } from './circle-detail.ts'

export async function askToLeave(detail: CircleDetail) {
  if (!detail.circle?.joined || Memberships.isBusy(detail.circle)) return
  const options = { title: text('退出圈子', 'Leave'), cancelText: text('取消', 'Cancel') }
  const sure = await QvDialog.confirm(
    text('退出', 'Leave'),
    text('确定退出这个圈子？', 'Leave this circle?'),
    options,
  )
  // Read again after the wait: a refresh or a change of user may have replaced the circle
  // meanwhile. `toggle` reverses whatever `joined` says, so a circle no longer joined would be
  // joined here.
  if (sure && detail.circle?.joined) await Memberships.toggle(detail.circle)
}

export async function showCircleMenu(detail: CircleDetail) {
  if (!detail.circle?.joined) return QvToast.show(text('暂无更多操作', 'Nothing else to do'))
  if (await showActionSheet([{ choice: 'leave', label: text('退出圈子', 'Leave') }])) await askToLeave(detail)
}

export const showManagement = () =>
  QvDialog.alert(
    text('知道了', 'OK'),
    text(
      '转让和解散尚未接入，本次不会修改圈子。',
      "Transfer and disbanding aren't available yet. This circle stays as it is.",
    ),
    { title: text('管理圈子', 'Manage'), dismissible: true },
  )

export const showAnnouncement = (announcement: string) =>
  QvDialog.alert(text('关闭', 'Close'), <TranslatedText text={announcement} />, {
    title: text('公告', 'Notice'),
    dismissible: true,
  })
