import { text } from '../../core/language.ts'
import { QvDialog } from '../../ui/modals/dialog.tsx'

export async function confirmUnfollow(name: string) {
  const unfollow = text('取消关注', 'Unfollow')
  const answer = await QvDialog.confirm(
    unfollow,
    text(`确定不再关注「${name}」？`, `Stop following ${name}?`),
    {
      title: unfollow,
      cancelText: text('再想想', 'Not now'),
      barrierDismissible: true,
    },
  )
  return answer === true
}
