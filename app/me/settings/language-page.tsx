/*
 * Offers the system's language, Chinese or English as rows of one card. A tap sets the mode in
 * AppLanguage, and the observers here redraw from it, so the title and the check mark change
 * without leaving the page.
 */
import { observer } from 'mobx-react-lite'
import { AppLanguage, text, type AppLanguageMode } from '../../core/language.ts'
import { SettingCard, SettingRow } from '../../ui/setting-row.tsx'
import { SettingsFrame } from './settings-frame.tsx'
import css from './settings.module.css'

/**
 * The two languages are named in their own words and not through text, so that users find theirs
 * whichever language is showing.
 */
export const MineLanguagePage = observer(function MineLanguagePage() {
  return (
    <SettingsFrame title={text('语言', 'Language')}>
      <SettingCard>
        <LanguageOption mode="system" label={text('跟随系统', 'Follow System')} />
        <LanguageOption mode="zh" label="简体中文" />
        <LanguageOption mode="en" label="English" />
      </SettingCard>
    </SettingsFrame>
  )
})

/**
 * Reads the shared mode itself, so the old and the new choice both redraw and exactly the row
 * whose mode matches bears the mark.
 */
const LanguageOption = observer(function LanguageOption(props: { mode: AppLanguageMode; label: string }) {
  const { mode, label } = props
  const chosen = AppLanguage.mode === mode
  return (
    <SettingRow
      title={label}
      pressed={chosen}
      trailing={chosen && check}
      onTap={() => AppLanguage.setMode(mode)}
    />
  )
})

/**
 * One constant element is enough, as it has no state and depends on no props.
 */
const check = (
  <svg className={css.check} viewBox="0 0 18 18" aria-hidden="true">
    <path d="m3 9.5 4 4 8-9" />
  </svg>
)
