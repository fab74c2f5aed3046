import { observer } from 'mobx-react-lite'
import { QvApp } from '../core/screen/app.tsx'
import { PermissionRationaleView } from '../ui/modals/permission-rationale-banner.tsx'
import { TvSlot } from '../watch/tv/tv-slot.ts'

/** The app with all that floats above its pages. */
export const AppFrame = observer(function AppFrame() {
  const television = TvSlot.get()
  const above = (
    <>
      {television && <television.Surfaces />}
      <PermissionRationaleView />
    </>
  )
  return <QvApp above={above} covered={television?.coversPages()} />
})
