import { observer } from 'mobx-react-lite'
import { QvClickBlock } from '../../../content/click.ts'
import { text } from '../../../core/language.ts'
import { LoadedView } from '../../../ui/status/loaded-view.tsx'
import { PageNote, RetryNote } from '../../../ui/status/page-note.tsx'
import { openSelvoraHaoRecommend } from '../open-creators.ts'
import { creatorArt } from '../views/avatar.tsx'
import { SelvoraHaoSectionTitle } from '../views/section-title.tsx'
import { SelvoraHaoCarousel } from './carousel.tsx'
import type { SelvoraHaoController } from './controller.ts'
import { FramedAccount } from './framed-account.tsx'
import { ListNote } from './list-note.tsx'
import css from './recommend-side.module.css'

interface Props {
  hao: SelvoraHaoController
}

/** What stands above the feed. */
export const RecommendSide = observer(function RecommendSide({ hao }: Props) {
  const more = (
    <button className={css.more} onClick={() => void openSelvoraHaoRecommend().then(() => hao.reload())}>
      {text('查看更多', 'See more')}
      <img src={`${creatorArt}/icon_chevron_blue.png`} width={14} height={14} alt="" />
    </button>
  )
  return (
    <>
      <p className={css.intro}>
        {text('汇聚Selvora声音 · 发现海岛精彩', 'Voices of Selvora · The best of the island')}
      </p>
      <BannerSlot hao={hao} />
      <section className={css.spotlight}>
        <SelvoraHaoSectionTitle title={text('新号推荐', 'New accounts')} trailing={more} />
        <LoadedView
          load={hao.worthFollowing}
          waiting={<div className={css.row} />}
          failed={<RetryNote onRetry={hao.worthFollowing.refresh} />}
        >
          {(accounts) =>
            accounts.length > 0 && (
              <div className={css.row}>
                {accounts.map((account) => (
                  <FramedAccount key={account.id} account={account} />
                ))}
              </div>
            )
          }
        </LoadedView>
      </section>
      <SelvoraHaoSectionTitle title={text('最新动态', 'Latest')} />
    </>
  )
})

const BannerSlot = observer(function BannerSlot({ hao }: Props) {
  const { items, failure } = hao.banners
  if (items?.length) {
    return (
      <SelvoraHaoCarousel
        slides={items}
        initialIndex={hao.bannerIndex}
        onChanged={(index) => hao.showBanner(index)}
        onTap={({ id, raw, title, link }) => QvClickBlock.openRawOrFallback(id, raw, title, link)}
      />
    )
  }
  if (items && !failure) return null
  return (
    <div className={css.placeholder}>{failure && <RetryNote onRetry={() => hao.refreshBanners()} />}</div>
  )
})

/** In place of a feed without articles. */
export const FeedStatus = observer(function FeedStatus({ hao }: Props) {
  const { items, failure } = hao.posts
  if (items) return <PageNote>{text('暂无动态', 'No posts yet')}</PageNote>
  return <ListNote failed={failure} onRetry={() => hao.refreshPosts()} />
})
