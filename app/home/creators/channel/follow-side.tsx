import { observer } from 'mobx-react-lite'
import { text } from '../../../core/language.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { AppRuntimeConfig } from '../../../core/server/runtime-config.ts'
import { PageNote, TextButton } from '../../../ui/status/page-note.tsx'
import { applyRoute } from '../application/open-application.tsx'
import { followAccount } from '../store/follows.ts'
import { openSelvoraHaoAccount, openSelvoraHaoRecommend } from '../open-creators.ts'
import { SelvoraHaoAccountTile } from '../views/account-tile.tsx'
import { creatorArt } from '../views/avatar.tsx'
import { SelvoraHaoSectionTitle } from '../views/section-title.tsx'
import { SignInHint } from '../views/sign-in-hint.tsx'
import type { SelvoraHaoController } from './controller.ts'
import type { Discover } from './discover.ts'
import { Tab, TabList } from '../../../ui/tabs/tab-list.tsx'
import css from './follow-side.module.css'
import { FramedAccount } from './framed-account.tsx'
import { ListNote } from './list-note.tsx'

export const FollowSide = observer(function FollowSide({ hao }: { hao: SelvoraHaoController }) {
  const manage = (
    <button className={css.manage} onClick={() => void QvNavigator.push('/selvora-hao-manage')}>
      {text('管理 ›', 'Manage ›')}
    </button>
  )
  return (
    <div className={css.side}>
      {AppRuntimeConfig.isOn('allow_reg_selvorahao') && (
        <div className={css.entries}>
          <Entry icon="apply" label={text('申请开通', 'Apply')} onTap={() => QvNavigator.push(applyRoute)} />
          <Entry
            icon="recommend"
            label={text('新号推荐', 'New')}
            onTap={() => openSelvoraHaoRecommend().then(() => hao.reload())}
          />
        </div>
      )}
      <section className={css.card}>
        <SelvoraHaoSectionTitle title={text('我的关注', 'My follows')} trailing={manage} />
        <MyFollows hao={hao} />
      </section>
      <section className={css.card}>
        <SelvoraHaoSectionTitle title={text('发现Selvora号', 'Discover accounts')} />
        <Categories discover={hao.discover} />
      </section>
    </div>
  )
})

const Entry = ({ icon, label, onTap }: { icon: string; label: string; onTap: () => unknown }) => (
  <button className={css.entry} onClick={() => void onTap()}>
    <img src={`${creatorArt}/icon_${icon}.png`} width={36} height={36} alt="" />
    <span>{label}</span>
    <img src={`${creatorArt}/icon_chevron_blue.png`} width={14} height={14} alt="" />
  </button>
)

const MyFollows = observer(function MyFollows({ hao }: { hao: SelvoraHaoController }) {
  const { follows, myFollows } = hao
  if (!follows) return <SignInHint />
  if (myFollows.length) {
    return (
      <div className={css.follows}>
        {myFollows.map((account) => (
          <FramedAccount key={account.id} account={account} />
        ))}
      </div>
    )
  }
  if (!follows.items || follows.failure)
    return <ListNote failed={follows.failure} onRetry={follows.refresh} />
  return (
    <PageNote
      action={<TextButton onTap={openSelvoraHaoRecommend}>{text('新号推荐', 'New accounts')}</TextButton>}
    >
      {text('暂未关注Selvora号', "You aren't following anyone yet")}
    </PageNote>
  )
})

const Categories = observer(function Categories({ discover }: { discover: Discover }) {
  const { categories, categoriesFailed, category } = discover
  if (!categories) return <ListNote failed={categoriesFailed} onRetry={() => discover.load()} />
  if (!categories.length) return <PageNote>{text('暂无分类', 'No categories')}</PageNote>
  return (
    <div className={css.discover}>
      <TabList className={css.categories} aria-orientation="vertical">
        {categories.map(({ sname }) => (
          <Tab key={sname} selected={sname === category} onClick={() => void discover.selectCategory(sname)}>
            {sname}
          </Tab>
        ))}
      </TabList>
      <div>
        <DiscoverList discover={discover} />
      </div>
    </div>
  )
})

const smallName = { fontSize: 'calc(13 * var(--font-px))' }

const DiscoverList = observer(function DiscoverList({ discover }: { discover: Discover }) {
  const { items, failure } = discover.accounts ?? {}
  if (!items) return <ListNote failed={failure} onRetry={() => discover.refresh()} />
  if (!items.length) return <PageNote>{text('该分类暂无Selvora号', 'No accounts in this category')}</PageNote>
  return items.map((account) => (
    <SelvoraHaoAccountTile
      key={account.id}
      account={account}
      showIntro
      nameStyle={smallName}
      onTap={() => openSelvoraHaoAccount(account.id, account)}
      onFollow={() => followAccount(account)}
    />
  ))
})
