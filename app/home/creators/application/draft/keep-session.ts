import { useAnotherUser } from '../../../../account/whose-page.ts'
import { useBackGuard, useLayer, useUnsentWriting } from '../../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../../core/navigator/navigator.ts'
import { QvDialog } from '../../../../ui/modals/dialog.tsx'
import type { SelvoraApplySession } from './session.ts'

/** For the page that an application begins on: what was written there and on the next steps goes with it. */
export function useKeptSession(session?: SelvoraApplySession) {
  const layer = useLayer()
  const holdsWriting = () => session?.holdsWriting ?? false
  const leaveIfMeant = async () => {
    if (await askToDiscard()) QvNavigator.close(layer)
  }
  useUnsentWriting(holdsWriting)
  useAnotherUser(() => {
    if (!session) return
    session.end()
    for (const page of QvNavigator.pages)
      if (page.id > layer.id && page.name !== '/login') QvNavigator.close(page)
  })
  useBackGuard(() => {
    if (holdsWriting()) void leaveIfMeant()
    return holdsWriting()
  })
}

export const askToDiscard = () =>
  QvDialog.confirm('放弃', '已填写的内容尚未提交。', { title: '放弃本次申请？', cancelText: '继续编辑' })
