import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { text } from '../../../core/language.ts'
import { useLayer } from '../../../core/navigator/navigator-view.tsx'
import { Registry } from '../../../core/registry.ts'
import { fieldText } from '../../../core/server/fields.ts'
import { PageNote, TextButton } from '../../../ui/status/page-note.tsx'
import { Page } from '../../../ui/page/page.tsx'
import { keepFocus, type TextElement } from '../../../ui/text-field/editing.ts'
import { TextField } from '../../../ui/text-field/text-field.tsx'
import { SelvoraHaoController } from '../channel/controller.ts'
import { confirmUnfollow } from '../confirm-unfollow.ts'
import { openSelvoraHaoAccount } from '../open-creators.ts'
import { SelvoraHaoCatalogue } from '../store/catalogue.ts'
import type { SelvoraHaoAccount } from '../store/records.ts'
import { SelvoraHaoAccountTile } from '../views/account-tile.tsx'
import css from './catalogue-pages.module.css'

type Wording = [zh: string, en: string]
type SelvoraHaoCategory = [key: string, title: Wording, tagline: Wording]

const categories: SelvoraHaoCategory[] = [
  ['gov', ['政务号', 'Government'], ['权威发布 · 服务Selvora', 'Official news · Serving Selvora']],
  ['media', ['媒体号', 'Media'], ['资讯速递 · 看见Selvora', 'Quick news · Seeing Selvora']],
  ['org', ['机构号', 'Organisations'], ['专业服务 · 开放Selvora', 'Expert services · Open Selvora']],
  ['talent', ['达人号', 'Creators'], ['在地视角 · 鲜活记录', 'Local eyes · Living stories']],
  ['circle', ['圈子号', 'Circles'], ['同好聚集 · 分享生活', 'Like minds · Shared lives']],
  ['subscribe', ['订阅号', 'Subscriptions'], ['精选栏目 · 定期送达', 'Chosen columns · Sent regularly']],
]

/** The sample accounts of one category. */
export const SelvoraHaoListPage = observer(function SelvoraHaoListPage() {
  const categoryId = fieldText(useLayer().arguments) || 'gov'
  const [, title, tagline] = categories.find(([key]) => key === categoryId) ?? categories[0]!
  const [pages, setPages] = useState(() => [SelvoraHaoCatalogue.fetchAccounts(categoryId, 1)])
  const accounts = pages.flatMap(({ items }) => items)
  const loadMore = () => setPages([...pages, SelvoraHaoCatalogue.fetchAccounts(categoryId, pages.length + 1)])
  return (
    <Page title={text(...title)}>
      <div className={css.list}>
        <p className={css.tagline}>{text(...tagline)}</p>
        <Tiles accounts={accounts} empty={text('暂无账号', 'No accounts')} />
        {pages.at(-1)!.hasMore && <TextButton onTap={loadMore}>{text('加载更多', 'Load more')}</TextButton>}
      </div>
    </Page>
  )
})

/** Finds sample accounts by name, as it is typed. */
export const SelvoraHaoSearchPage = observer(function SelvoraHaoSearchPage() {
  const [{ typed, query }, setSearch] = useState({ typed: '', query: '' })
  const field = useRef<TextElement>(null)
  useEffect(() => field.current?.focus({ preventScroll: true }), [])
  const type = (value: string, composing = false) =>
    setSearch({ typed: value, query: composing ? query : value })
  const hint = text('搜索账号名称', 'Search account names')
  const input = (
    <TextField
      ref={field}
      type="search"
      enterKeyHint="search"
      aria-label={hint}
      placeholder={hint}
      value={typed}
      onValue={type}
    />
  )
  const clear = (
    <button
      className={css.clear}
      aria-label={text('清除', 'Clear text')}
      onMouseDown={keepFocus}
      onClick={() => type('')}
    >
      <svg viewBox="0 0 18 18" aria-hidden="true">
        <path d="m4 4 10 10m0-10L4 14" />
      </svg>
    </button>
  )
  return (
    <Page title={input} titleClass={css.field} trailingWidth={48} actions={typed && clear}>
      <div className={css.list}>
        {query.trim() && (
          <Tiles
            accounts={SelvoraHaoCatalogue.search(query)}
            empty={text('没有找到相关账号', 'No matching accounts')}
          />
        )}
      </div>
    </Page>
  )
})

function Tiles({ accounts, empty }: { accounts: SelvoraHaoAccount[]; empty: string }) {
  if (!accounts.length) return <PageNote>{empty}</PageNote>
  return accounts.map((account) => (
    <SelvoraHaoAccountTile
      key={account.id}
      account={account}
      showIntro
      onTap={() => openSelvoraHaoAccount(account.id, account)}
      onFollow={() => toggle(account)}
    />
  ))
}

async function toggle(account: SelvoraHaoAccount) {
  if (account.isFollowed && !(await confirmUnfollow(account.name))) return
  await Registry.ensure(SelvoraHaoController).toggleFollow(account)
}
