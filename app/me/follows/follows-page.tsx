import { observer } from 'mobx-react-lite'
import { LoginGuard } from '../../account/login-guard.ts'
import { useController } from '../../core/registry.ts'
import { SelvoraHaoAccountTile } from '../../home/creators/views/account-tile.tsx'
import { ContentEmpty } from '../../ui/status/content-status.tsx'
import { QvPageLoading } from '../../ui/status/page-loading.tsx'
import { TextButton } from '../../ui/status/page-note.tsx'
import { Page } from '../../ui/page/page.tsx'
import { PagedListView } from '../../ui/refresh-list/paged-list-view.tsx'
import { FollowList } from './follow-list.ts'
import css from './follows-page.module.css'

/** The creators whom the user follows. */
export const MineFollowsPage = observer(function MineFollowsPage() {
  const list = useController(() => new FollowList())
  return (
    <Page title="我的关注">
      {list.signedOut ? (
        <div className={css.guest}>
          <TextButton onTap={() => LoginGuard.ensureLoggedIn('我的关注')}>登录后查看我的关注</TextButton>
        </div>
      ) : (
        <PagedListView
          list={list}
          insets="calc(12 * var(--px)) calc(16 * var(--px)) calc(env(safe-area-inset-bottom) + 12px)"
          releaseText="释放刷新"
          refreshingText="正在刷新"
          waiting={<QvPageLoading />}
          header={Boolean(list.items?.length) && <p className={css.count}>{`已关注 ${list.total} 个账号`}</p>}
          trailing={<div className={css.cardEnd} />}
          empty={<ContentEmpty>你还没有关注任何账号</ContentEmpty>}
        >
          {(account) => (
            <div className={css.row}>
              <SelvoraHaoAccountTile
                account={account}
                showIntro
                onTap={() => list.openAccount(account)}
                onFollow={() => list.toggleFollow(account)}
              />
            </div>
          )}
        </PagedListView>
      )}
    </Page>
  )
})
