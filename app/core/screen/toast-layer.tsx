import { observer } from 'mobx-react-lite'
import { createPortal } from 'react-dom'
import { Fullscreen } from '../../phone/fullscreen.ts'
import css from './toast-layer.module.css'
import { PlainToast, QvToast, type Toast } from './toast.ts'

export const ToastLayer = observer(function ToastLayer() {
  const layer = (
    <div className={css.layer} role="status">
      {PlainToast.current && <ToastView key={`p${PlainToast.current.number}`} {...PlainToast.current} />}
      {QvToast.current && <ToastView key={QvToast.current.number} {...QvToast.current} />}
    </div>
  )
  // In full screen nothing shows but the player's box.
  const box = Fullscreen.current?.box
  return box ? createPortal(layer, box) : layer
})

function ToastView({ text, position, bgColor, iconType }: Toast) {
  return (
    <div className={`${css.toast} ${css[position]}`} style={{ background: bgColor }}>
      {iconType === 'warning' && (
        <svg className={css.icon} viewBox="0 0 24 24" aria-hidden="true">
          <path d="M12 2a10 10 0 1 0 0 20 10 10 0 0 0 0-20Zm0 2a8 8 0 1 1 0 16 8 8 0 0 1 0-16Zm-1 3v6h2V7Zm0 8v2h2v-2Z" />
        </svg>
      )}
      {text}
    </div>
  )
}
