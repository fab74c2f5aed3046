/*
 * Lays out a creator's page: a header with identity, counts and follow button above a paged list
 * of article cards. AccountHome, built from the layer's arguments, holds all the state; the header
 * reads it and calls toggleFollow, and the list pulls its pages from it. Pulling down and the
 * retry note share one refresh, which renews both the articles and the account.
 */
import { observer } from 'mobx-react-lite'
import { showAppShareSheet } from '../../../content/share/share-sheet.tsx'
import { text } from '../../../core/language.ts'
import { useLayer } from '../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { useController } from '../../../core/registry.ts'
import { ImmersiveAnnotatedRegion } from '../../../core/screen/immersive-region.tsx'
import { QvOriginalTag } from '../../../ui/article/original-tag.tsx'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { PageNote, RetryNote } from '../../../ui/status/page-note.tsx'
import { PagedListView } from '../../../ui/refresh-list/paged-list-view.tsx'
import { QvThumb } from '../../../ui/thumb.tsx'
import type { SelvoraHaoArticle } from '../store/records.ts'
import { SelvoraHaoAvatar } from '../views/avatar.tsx'
import { openCreatorArticle } from '../views/feed-tile.tsx'
import { pullTexts } from '../views/pull-texts.ts'
import { AccountHome } from './account-home.ts'
import { TimeLabel } from '../../../ui/time-label.tsx'
import { QvDate } from '../../../core/formats/date.ts'
import css from './account-page.module.css'

/** A creator's home page: who it is, above what it has published. */
export const SelvoraHaoAccountPage = observer(function SelvoraHaoAccountPage() {
  // The layer is both the source of the arguments and what Back closes, so the button closes this
  // very page and not whatever is on top.
  const layer = useLayer()
  const home = useController(() => new AccountHome(layer.arguments))
  // Serves two places: the failed list, and the waiting state when there is no id. In that case
  // refresh ends at once without a request, so a loading mark would never go away.
  const retry = <RetryNote onRetry={home.refresh} />
  const { id } = home.account
  return (
    <ImmersiveAnnotatedRegion brightness="dark">
      <section className={css.page}>
        <Header home={home} onBack={() => QvNavigator.close(layer)} />
        <PagedListView
          {...pullTexts()}
          list={home.articles}
          onRefresh={home.refresh}
          insets="calc(16 * var(--px)) calc(12 * var(--px)) calc(22 * var(--px) + env(safe-area-inset-bottom))"
          waiting={id ? <QvPageLoading backgroundColor="transparent" /> : retry}
          failed={retry}
          empty={<PageNote>{text('暂无文章', 'No articles yet')}</PageNote>}
        >
          {(article) => <AccountArticleCard article={article} accountId={id} />}
        </PagedListView>
      </section>
    </ImmersiveAnnotatedRegion>
  )
})

/**
 * The image has an empty alt because the button around it carries the label.
 */
const navIcon = (name: string) => <img src={`/assets/images/selvora_hao/account/nav_${name}.png`} alt="" />

const Header = observer(function Header({ home, onBack }: { home: AccountHome; onBack: () => void }) {
  const { account, articleCount } = home
  const { description, avatar, followersCount, isFollowed } = account
  // An account without a name gets a general one, which then serves as heading and share title
  // alike.
  const name = account.name || text('Selvora号', 'Selvora account')
  // The link is read at the tap, so it uses the configuration of that moment. An empty avatar is
  // passed as undefined, meaning no cover.
  const share = () =>
    showAppShareSheet(home.shareUrl, name, { intro: description, cover: avatar || undefined })
  return (
    <header className={css.header}>
      <nav>
        <button aria-label={text('返回', 'Back')} onClick={onBack}>
          {navIcon('back')}
        </button>
        <button aria-label={text('分享', 'Share')} onClick={() => void share()}>
          {navIcon('more')}
        </button>
      </nav>
      <div className={css.who}>
        <SelvoraHaoAvatar account={account} size={64} backgroundColor="#fff" />
        <h1>{name}</h1>
      </div>
      <p className={css.intro}>{description || text('暂无简介', 'No introduction yet')}</p>
      <div className={css.counts}>
        <Count value={followersCount} label={text('粉丝', 'Followers')} />
        <Count value={articleCount} label={text('文章', 'Articles')} />
        <button className={isFollowed ? css.followed : css.follow} onClick={() => void home.toggleFollow()}>
          {!isFollowed && (
            <svg viewBox="0 0 14 14" aria-hidden="true">
              <path d="M7 2v10M2 7h10" />
            </svg>
          )}
          {isFollowed ? text('已关注', 'Following') : text('关注', 'Follow')}
        </button>
      </div>
    </header>
  )
})

/**
 * A count of 0 is shown as 0; only one not yet known becomes '--'.
 */
const Count = ({ value, label }: { value?: number; label: string }) => (
  <p className={css.count}>
    <b>{value ?? '--'}</b>
    <span>{label}</span>
  </p>
)

/**
 * One article as a single button. The original tag appears only on articles marked so.
 */
const AccountArticleCard = observer(function AccountArticleCard(props: {
  article: SelvoraHaoArticle
  /**
   * The account whose page this is, used as the author where an article names none.
   */
  accountId: string
}) {
  // On opening, the article is copied with createBy filled in: an empty createBy on the page of
  // account '12' becomes '12', while a given one stays. The copy leaves the list's own entry
  // unchanged.
  const { article, accountId } = props
  return (
    <button
      className={css.card}
      onClick={() => openCreatorArticle({ ...article, createBy: article.createBy || accountId })}
    >
      <span className={css.title}>{article.title}</span>
      <QvThumb source={article.cover} width={100} height={75} radius={8} />
      <span className={css.meta}>
        {article.isOriginal && <QvOriginalTag label={text('原创', 'Original')} />}
        <TimeLabel>{() => QvDate.articleListTime(article.pubDate)}</TimeLabel>
      </span>
    </button>
  )
})
