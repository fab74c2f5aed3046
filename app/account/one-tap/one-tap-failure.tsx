import { QvToast } from '../../core/screen/toast.ts'
import { QvDialog } from '../../ui/modals/dialog.tsx'
import css from './one-tap-failure.module.css'

/** Shows why the one-tap sign-in failed, so that it can be copied for the support. */
export const showOneTapFailure = (text: string) =>
  QvDialog.show(
    true,
    <div className={css.content}>
      <h2>一键登录失败</h2>
      <p>{text}</p>
      <div className={css.buttons}>
        <button onClick={() => copy(text)}>复制</button>
        <button onClick={() => QvDialog.close()}>关闭</button>
      </div>
    </div>,
  )

async function copy(text: string) {
  const copied = await navigator.clipboard.writeText(text).then(
    () => true,
    () => false,
  )
  QvToast.show(copied ? '已复制' : '复制失败')
}
