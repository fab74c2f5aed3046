import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef } from 'react'
import { text } from '../../core/language.ts'
import { HomeListSectionHeader } from '../../ui/list-section-header.tsx'
import { followAccount } from './store/follows.ts'
import { openSelvoraHaoAccount, openSelvoraHaoRecommend } from './open-creators.ts'
import css from './recommend-section.module.css'
import type { SelvoraHaoAccount } from './store/records.ts'
import { SelvoraHaoAvatar } from './views/avatar.tsx'

interface Props {
  items: SelvoraHaoAccount[]
  title: string
  /** Told when a page that the strip opened has closed. */
  onRefresh: () => unknown
}

/** The hot page's strip of creators. A new list, and a follow, take it back to its start. */
export const HomeSelvoraHaoRecommendSection = observer(function HomeSelvoraHaoRecommendSection(props: Props) {
  const { items, title, onRefresh } = props
  const row = useRef<HTMLDivElement>(null)
  const toStart = () => row.current?.scrollTo({ left: 0 })
  useLayoutEffect(() => void toStart(), [items])
  if (!items.length) return null
  return (
    <section className={css.section}>
      <HomeListSectionHeader
        title={title.trim() || text('Selvora号推荐', 'Recommended Accounts')}
        onMore={() => void openSelvoraHaoRecommend().then(onRefresh)}
      />
      <div ref={row} className={css.row}>
        {items.map((account) => (
          <HaoRecommendCard
            key={account.id}
            account={account}
            onOpen={() => void openSelvoraHaoAccount(account.id, account).then(onRefresh)}
            onFollow={() => void followAccount(account).then((accepted) => accepted && toStart())}
          />
        ))}
      </div>
    </section>
  )
})

const HaoRecommendCard = observer(function HaoRecommendCard(props: {
  account: SelvoraHaoAccount
  onOpen: () => void
  onFollow: () => void
}) {
  const { account, onOpen, onFollow } = props
  const { name, isFollowed } = account
  return (
    <div className={css.card}>
      <button className={css.account} onClick={onOpen}>
        <SelvoraHaoAvatar account={account} size={48} />
        <span className={css.name}>{name}</span>
      </button>
      <button className={isFollowed ? css.followed : css.follow} onClick={onFollow}>
        {isFollowed && (
          <svg viewBox="0 0 12 12" aria-hidden="true">
            <path d="m2 6.3 2.8 2.7L10 3.5" />
          </svg>
        )}
        {isFollowed ? text('已关注', 'Following') : text('关注', 'Follow')}
      </button>
    </div>
  )
})
