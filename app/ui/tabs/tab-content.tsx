import { memo, useState } from 'react'
import { pictureAddress } from '../../phone/pictures.ts'
import css from './tabs.module.css'

const attempts = 3

/** The icon of a tab, or its label when it has none that loads. */
export const TabContent = memo(function TabContent({ label, icon }: { label: string; icon: unknown }) {
  const source = icon ? String(icon).trim() : ''
  const [failed, setFailed] = useState({ source, times: 0 })
  const times = failed.source === source ? failed.times : 0
  if (!source || times >= attempts) {
    return (
      <span className={css.label} data-label={label}>
        <span>{label}</span>
      </span>
    )
  }
  return (
    <img
      key={times}
      className={css.icon}
      src={pictureAddress(source)}
      alt=""
      draggable={false}
      onError={() => setTimeout(() => setFailed({ source, times: times + 1 }), 100)}
    />
  )
})
