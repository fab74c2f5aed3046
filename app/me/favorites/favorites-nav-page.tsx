/*
 * Draws the arguments of its route as a sorted table, and below it a group of buttons, among them
 * two that ask the navigator for the main screen or its second tab. It keeps no state: the table
 * is worked out from useArguments on each render. The icons are all drawn by one small component
 * from a path.
 */
import { text } from '../../core/language.ts'
import { useArguments } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvToast } from '../../core/screen/toast.ts'
import type { Fields } from '../../core/server/fields.ts'
import { Page } from '../../ui/page/page.tsx'
import css from './favorites-nav-page.module.css'

/** For developers: shows what it was opened with, and tries the ways back to the main screen. */
export function FavoritesNavPage() {
  const given = useArguments<Fields>()
  // Sorted, so the table doesn't depend on the order in which the caller wrote the keys: { from,
  // count } lists count first. Object.keys throws on undefined, so this relies on getting an
  // object.
  const keys = Object.keys(given).toSorted()
  const warn = () => QvToast.show('请输入正确的手机号', { position: 'center', iconType: 'warning' })
  return (
    <Page title="我的收藏" height={50} backgroundColor="transparent" trailingWidth={96} actions={actions()}>
      <div className={css.body}>
        <h2>路由参数</h2>
        {keys.length ? (
          <dl>
            {keys.map((key) => (
              <div key={key}>
                <dt>{key}</dt>
                <dd>{String(given[key] ?? null)}</dd>
              </div>
            ))}
          </dl>
        ) : (
          <p>（未传任何字符串参数）</p>
        )}
        <h2>导航示例</h2>
        <button onClick={warn}>
          <Glyph path="M20 12H4m7-7-7 7 7 7" />
          后退
        </button>
        <button onClick={() => QvNavigator.home()}>
          <Glyph path="M4 20V10l8-6.5 8 6.5v10h-5.5v-6h-5v6Z" />
          回到首页
        </button>
        <button onClick={() => QvNavigator.switchTab(1)}>
          <Glyph path="M3 5h18v12H3ZM8 20.5h8" />
          回到首页的第2个Tab
        </button>
      </div>
    </Page>
  )
}

/**
 * Paths are drawn in a box of 24 by 24 units. The icon is hidden from screen readers, so its
 * button needs words of its own.
 */
const Glyph = ({ path }: { path: string }) => (
  <svg className={css.glyph} viewBox="0 0 24 24" aria-hidden="true">
    <path d={path} />
  </svg>
)

/**
 * With nothing but an icon inside, these buttons get their names from aria-label.
 */
const actions = () => (
  <>
    <button className={css.action} aria-label={text('搜索', 'Search')}>
      <Glyph path="M16 16a7 7 0 1 0-.1.1ZM16 16l5 5" />
    </button>
    <button className={css.action} aria-label={text('更多', 'More')}>
      <Glyph path="M4.5 12h1M11.5 12h1M18.5 12h1" />
    </button>
  </>
)
