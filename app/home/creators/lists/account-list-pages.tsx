import { observer } from 'mobx-react-lite'
import { text } from '../../../core/language.ts'
import { useController } from '../../../core/registry.ts'
import { PageNote } from '../../../ui/status/page-note.tsx'
import { Page } from '../../../ui/page/page.tsx'
import { PagedListView } from '../../../ui/refresh-list/paged-list-view.tsx'
import { followAccount } from '../store/follows.ts'
import { openSelvoraHaoAccount } from '../open-creators.ts'
import type { CreatorList } from '../store/creator-list.ts'
import type { SelvoraHaoAccount } from '../store/records.ts'
import { SelvoraHaoAccountTile } from '../views/account-tile.tsx'
import { pullTexts } from '../views/pull-texts.ts'
import { SignInHint } from '../views/sign-in-hint.tsx'
import { ManagedFollows, NewAccounts } from './account-lists.ts'

export const SelvoraHaoRecommendPage = observer(function SelvoraHaoRecommendPage() {
  const list = useController(() => new NewAccounts())
  return (
    <Page title={text('新号推荐', 'New accounts')} background="#f5f6f8">
      <Accounts list={list} empty={text('暂无新号', 'No new accounts')} onFollow={followAccount} />
    </Page>
  )
})

/** Its buttons only tell the state: an account is unfollowed on its own page. */
export const SelvoraHaoManagePage = observer(function SelvoraHaoManagePage() {
  const { list } = useController(() => new ManagedFollows())
  return (
    <Page title={text('关注管理', 'Manage follows')}>
      {list ? (
        <Accounts list={list} empty={text('暂未关注Selvora号', "You aren't following anyone yet")} />
      ) : (
        <SignInHint />
      )}
    </Page>
  )
})

interface Props {
  list: CreatorList<SelvoraHaoAccount>
  empty: string
  onFollow?: (account: SelvoraHaoAccount) => unknown
}

const Accounts = ({ list, empty, onFollow }: Props) => (
  <PagedListView
    {...pullTexts()}
    list={list}
    insets="calc(8 * var(--px)) 0 calc(16 * var(--px) + env(safe-area-inset-bottom))"
    empty={<PageNote>{empty}</PageNote>}
  >
    {(account) => (
      <SelvoraHaoAccountTile
        account={account}
        showIntro
        insets="calc(10 * var(--px)) calc(16 * var(--px))"
        onTap={() => openSelvoraHaoAccount(account.id, account)}
        onFollow={() => onFollow?.(account)}
      />
    )}
  </PagedListView>
)
