import { observer } from 'mobx-react-lite'
import { useState, type ComponentType } from 'react'
import { QvGrayscale } from '../core/screen/grayscale.ts'
import { AppLanguage } from '../core/language.ts'
import css from './kit-page.module.css'

/** Every `*.sample.tsx` beside a component shows it in its states; its exports are the samples. */
const samples = import.meta.glob<Record<string, ComponentType>>('../**/*.sample.tsx')

const titleOf = (path: string) => path.replace('../', '').replace('.sample.tsx', '')

/** All components in their states, for judging by eye. Only development builds have it. */
export const KitPage = observer(function KitPage() {
  const [open, setOpen] = useState<Record<string, ComponentType>>()
  const start = new URLSearchParams(location.search).get('show')
  const [chosen, setChosen] = useState<string>()

  const choose = async (path: string) => {
    setChosen(path)
    setOpen(await samples[path]?.())
  }
  const first = Object.keys(samples).find((path) => titleOf(path) === start)
  if (first && !chosen) void choose(first)

  return (
    <div className={css.page}>
      <nav className={css.bar}>
        <select value={chosen} onChange={(event) => choose(event.target.value)} aria-label="Component">
          <option>…</option>
          {Object.keys(samples).map((path) => (
            <option key={path} value={path}>
              {titleOf(path)}
            </option>
          ))}
        </select>
        <button onClick={() => (AppLanguage.mode = AppLanguage.locale === 'zh' ? 'en' : 'zh')}>
          {AppLanguage.locale}
        </button>
        <button onClick={() => (QvGrayscale.enabled = !QvGrayscale.enabled)}>grey</button>
      </nav>
      <main className={css.samples}>
        {Object.entries(open ?? {}).map(([name, Sample]) => (
          <section key={`${chosen} ${name}`}>
            <h2>{name}</h2>
            <Sample />
          </section>
        ))}
      </main>
    </div>
  )
})
