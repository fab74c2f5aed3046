import type { ReactNode } from 'react'
import { useEscape } from '../../core/navigator/navigator-view.tsx'
import css from './dialog.module.css'
import { ModalSlot } from './modal-slot.tsx'

const slot = new ModalSlot()

interface ConfirmOptions {
  title?: string
  cancelText?: string
  onConfirm?: () => void
  onCancel?: () => void
  barrierDismissible?: boolean
}

/** The app's modal dialogs, one at a time; a second request is answered with nothing at once. */
export const QvDialog = {
  /** A page's own body in the dialog's panel. */
  show<Result = unknown>(barrierDismissible: boolean, body: ReactNode, { blockBack = false } = {}) {
    const options = { motion: 'none', duration: 200, panel: css.panel } as const
    return slot.show<Result>(body, { ...options, dismissible: barrierDismissible, blockBack })
  },

  async alert(button: string, message: ReactNode, { title = '', dismissible = false } = {}) {
    const body = (
      <Content title={title} message={message}>
        <button className={css.confirm} onClick={() => closeThen()}>
          {button}
        </button>
      </Content>
    )
    await QvDialog.show(dismissible, body, { blockBack: !dismissible })
  },

  /** True only when the user confirmed. */
  confirm(confirmText: string, message: string, options: ConfirmOptions = {}) {
    const { title, cancelText = '取消', onConfirm, onCancel, barrierDismissible = false } = options
    const cancel = () => closeThen(false, onCancel)
    const body = (
      <Content title={title} message={message} onEscape={barrierDismissible ? undefined : cancel}>
        <button className={css.cancel} onClick={cancel}>
          {cancelText}
        </button>
        <button className={css.confirm} onClick={() => closeThen(true, onConfirm)}>
          {confirmText}
        </button>
      </Content>
    )
    return QvDialog.show<boolean>(barrierDismissible, body, { blockBack: !barrierDismissible })
  },

  close: slot.close,
}

function closeThen(result?: boolean, act?: () => void) {
  QvDialog.close(result)
  if (act) requestAnimationFrame(() => setTimeout(act))
}

interface ContentProps {
  title?: string
  message: ReactNode
  onEscape?: () => void
  children: ReactNode
}

function Content({ title, message, onEscape, children }: ContentProps) {
  useEscape(onEscape)
  return (
    <div className={css.content}>
      {title && <h2 className={css.title}>{title}</h2>}
      <p className={css.message}>{message}</p>
      <div className={css.buttons}>{children}</div>
    </div>
  )
}
