/*
 * Chooses what to show from the section key that the navigator passes along: a list, a move to
 * another page, the profile, the IPTV state or a plain notice. Lists fetch their rows through
 * fetchSectionList and go through loading, failure and result within one piece of state. The
 * profile and IPTV parts read the shared MineController instead and redraw as observers.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState, type ReactNode } from 'react'
import { LoginGuard } from '../../account/login-guard.ts'
import { MineController } from '../../account/mine-controller.ts'
import { MineRepository } from '../../account/mine-repository.ts'
import { mineErrorText } from '../../account/mine-unavailable.ts'
import { openComposer } from '../../community/posts/open-post.ts'
import { text } from '../../core/language.ts'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { ContentEmpty } from '../../ui/status/content-status.tsx'
import { LoadFailure } from '../../ui/status/load-failure.tsx'
import { QvPageLoading } from '../../ui/status/page-loading.tsx'
import { TextButton } from '../../ui/status/page-note.tsx'
import { Page } from '../../ui/page/page.tsx'
import { SettingCard, SettingRow } from '../../ui/setting-row.tsx'
import profile from '../profile/profile-cards.module.css'
import { ProfileBody, ProfileColumn } from '../profile/profile-cards.tsx'
import { openProfileEdit, sectionRoutes } from './open-section.ts'
import { fetchSectionList, type MineListItem } from './section-lists.ts'
import css from './section-page.module.css'

/**
 * The title and the words for an empty list. A key in this map is drawn on this page, even if
 * sectionRoutes knows it too.
 */
const lists = new Map<string, [title: string, empty: string]>([
  ['history', ['浏览历史', '还没有浏览记录']],
  ['posts', ['我的投稿', '还没有投稿。民生报料与进度查询尚未接入']],
  ['likes', ['我的点赞', '还没有点赞']],
  ['coupons', ['优惠券', '暂无优惠券']],
  ['orders', ['我的订单', '我的订单尚未接入']],
  ['dutyfree', ['免税预约', '暂无预约记录']],
  ['messages', ['消息', '暂无消息']],
  ['snapshots', ['我的随手拍', '还没有随手拍']],
  ['activities', ['我的活动', '还没有报名记录']],
])

/** One page for the sections of the user centre that have none of their own. Its argument is the section's key. */
export function MineSectionPage() {
  const given = useLayer().arguments
  // Anything but a non-empty string, such as a missing argument, falls back to the messages.
  const key = (typeof given === 'string' && given) || 'messages'
  const words = lists.get(key)
  const route = sectionRoutes.get(key)
  // Asked before the route, so history, likes and messages are listed here although they also have
  // routes. Favorites has no entry in lists and is forwarded.
  if (words) return <ListSection sectionKey={key} title={words[0]} empty={words[1]} />
  if (route) return <Forward route={route} />
  if (key === 'profile') return <ProfileSection />
  if (key === 'iptv') return <IptvSection />
  // Any key that is still unmatched gets the messages title with an empty notice.
  const [title, notice] =
    key === 'selvora-pending' ? ['我的Selvora号', '入驻申请审核中'] : ['消息', '暂无内容']
  return (
    <Page title={title}>
      <EmptyBody>{notice}</EmptyBody>
    </Page>
  )
}

function Forward({ route }: { route: string }) {
  const layer = useLayer()
  // Navigation has to wait for an effect, as rendering must not change the page stack. This layer
  // is replaced by the new page, so going back does not land here and forward once more.
  useEffect(() => void QvNavigator.replace(layer, () => QvNavigator.push(route)), [layer, route])
  return null
}

const ProfileSection = observer(function ProfileSection() {
  const mine = MineController.ensure()
  // The account is fetched again once the edit page has closed, so that this page shows what was
  // changed there.
  const edit = () => openProfileEdit().then(() => void mine.retryAccount())
  const action = (
    <button className={profile.action} onClick={() => edit()}>
      {text('编辑资料', 'Edit profile')}
    </button>
  )
  return (
    <Page title={text('个人资料', 'Profile')} actions={action} trailingWidth={96}>
      <ProfileBody account={mine.account} onEdit={edit} />
    </Page>
  )
})

/**
 * A missing binding and an empty status both read as not bound.
 */
const IptvSection = observer(function IptvSection() {
  return (
    <Page title="IPTV联动">
      <ProfileColumn>
        <ItemCard
          title={`当前状态：${MineController.ensure().iptv?.status || '未绑定'}`}
          subtitle="绑定服务尚未接入"
        />
      </ProfileColumn>
    </Page>
  )
})

/**
 * Draws one of four states in this order: failure, loading, the request to sign in, rows. Guests
 * therefore see the loading sign first. It is no observer, so signing in changes nothing on screen
 * until load sets the state again.
 */
function ListSection({ sectionKey, title, empty }: { sectionKey: string; title: string; empty: string }) {
  const [answer, setAnswer] = useState<{ items?: MineListItem[]; error?: string }>({})
  // Each outcome replaces the whole answer, so rows and an error are never held together. The
  // failure is handled here, and the promise does not reject for it.
  const fetchItems = () =>
    fetchSectionList(sectionKey).then(
      (items) => setAnswer({ items }),
      (error) => setAnswer({ error: mineErrorText(error) }),
    )
  // Runs once for each mount; the key is not followed afterwards.
  useEffect(() => void fetchItems(), [])
  const load = () => {
    // An empty answer stands for loading, so an earlier error or list gives way to the loading
    // sign during a retry.
    setAnswer({})
    return fetchItems()
  }
  // Loads again only after a successful sign-in; otherwise the page stays as it is.
  const signIn = async () => (await LoginGuard.ensureLoggedIn()) && load()

  const { items, error } = answer
  return (
    <Page title={title}>
      {error ? (
        <LoadFailure onRetry={load} retryText="重试">
          {error}
        </LoadFailure>
      ) : !items ? (
        <QvPageLoading />
      ) : sectionKey === 'messages' && !MineRepository.loggedIn ? (
        <EmptyBody action={<TextButton onTap={signIn}>去登录</TextButton>}>登录后查看消息</EmptyBody>
      ) : (
        <ProfileColumn>
          {sectionKey === 'posts' && (
            <SettingCard>
              <SettingRow title="随手拍投稿" onTap={() => openComposer()} />
            </SettingCard>
          )}
          {items.length ? (
            items.map((item) => <ItemCard key={item.id} {...item} />)
          ) : (
            <EmptyBody>{empty}</EmptyBody>
          )}
        </ProfileColumn>
      )}
    </Page>
  )
}

/**
 * All fields are optional because the IPTV card has no id and no trailing text.
 */
const ItemCard = ({ title, subtitle, trailing }: Partial<MineListItem>) => (
  <article className={css.item}>
    <h2>{title}</h2>
    <p className={css.subtitle}>{subtitle}</p>
    <span className={css.trailing}>{trailing}</span>
  </article>
)

const EmptyBody = ({ children, action }: { children: string; action?: ReactNode }) => (
  <div className={css.empty}>
    <ContentEmpty>{children}</ContentEmpty>
    {action}
  </div>
)
