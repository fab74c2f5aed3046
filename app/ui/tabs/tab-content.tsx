import { memo } from 'react'
import { Picture } from '../picture.tsx'
import css from './tabs.module.css'

/** The icon of a tab, or its label when it has none that loads. */
export const TabContent = memo(function TabContent({ label, icon }: { label: string; icon: unknown }) {
  return (
    <Picture
      className={css.icon}
      source={icon ? String(icon) : ''}
      instead={
        <span className={css.label} data-label={label}>
          <span>{label}</span>
        </span>
      }
    />
  )
})
