/*
 * Shows one collection of reports with a guide above its articles. The id is checked first: a bad
 * one gets a note and no load. Otherwise ActivityReport loads the collection and the articles, the
 * page observes both, and PagedListView switches between waiting, failure, emptiness and rows.
 * Sharing works from the loaded collection.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { showAppShareSheet } from '../../content/share/share-sheet.tsx'
import { text } from '../../core/language.ts'
import { useArguments } from '../../core/navigator/navigator-view.tsx'
import { useController } from '../../core/registry.ts'
import { fieldText } from '../../core/server/fields.ts'
import { isWebAddress } from '../../core/server/server-link.ts'
import { ContentEmpty } from '../../ui/status/content-status.tsx'
import { QvPageLoading } from '../../ui/status/page-loading.tsx'
import { PageNote, RetryNote } from '../../ui/status/page-note.tsx'
import { Page } from '../../ui/page/page.tsx'
import { PagedListView } from '../../ui/refresh-list/paged-list-view.tsx'
import { QvThumb } from '../../ui/thumb.tsx'
import { homeChannelIdOk } from '../channels/channel-map.ts'
import { HomeArticleEntry } from '../feed/article-entry.tsx'
import { ShareIcon } from '../topics/share-icon.tsx'
import css from './activity-report-page.module.css'
import { ActivityReport, type ActivityReportCollection } from './activity-report.ts'
import type { ActivityReportArguments } from './open-activity-report.ts'

/** A collection of reports: its cover, a few words to guide the reader, and its articles. */
export const ActivityReportPage = observer(function ActivityReportPage() {
  const subId = fieldText(useArguments<ActivityReportArguments>().subId)
  const exists = homeChannelIdOk(subId)
  // Hooks have to run in the same order on every render, so the controller is made even for a bad
  // id; only the loading below is held back.
  const { collection, articles } = useController(() => new ActivityReport(subId))
  useEffect(() => void (exists && articles.ensureLoaded()), [exists, articles])

  // The general title stands in until the collection arrives, and stays when the collection's own
  // title is an empty string.
  const title = collection?.title || text('活动报道集', 'Activity reports')
  // The `!` in the click handler holds because the button is disabled until there is a collection.
  const shareButton = (
    <button
      className={css.share}
      aria-label={text('分享', 'Share')}
      disabled={!collection}
      onClick={() => share(collection!, title)}
    >
      <ShareIcon />
    </button>
  )
  // The guide is the list's header, so it scrolls away with the articles; it is left out until the
  // collection is there. The first article has its own class, and the later ones share `css.next`.
  return (
    <Page title={title} height={50} showBottomLine background="#fff" actions={shareButton}>
      {exists ? (
        <PagedListView
          list={articles}
          waiting={<QvPageLoading />}
          failed={<RetryNote onRetry={articles.refresh} />}
          empty={<PageNote>{text('暂无报道', 'No reports yet')}</PageNote>}
          header={collection && <Guide collection={collection} />}
          insets="0 0 calc(env(safe-area-inset-bottom) + 24px)"
          loadMoreDistance={120}
        >
          {(article, i) => (
            <div className={i ? css.next : css.article}>
              <HomeArticleEntry article={article} showDivider={false} />
            </div>
          )}
        </PagedListView>
      ) : (
        <ContentEmpty>{text('报道集不存在', "This collection doesn't exist")}</ContentEmpty>
      )}
    </Page>
  )
})

/**
 * Empty strings become undefined, so the sheet is told that there is no value. The logo goes
 * before the cover: an empty logo with cover 'a.jpg' shares 'a.jpg', and with both empty no
 * picture is passed.
 */
function share({ shareUrl, intro, logo, cover }: ActivityReportCollection, title: string) {
  void showAppShareSheet(shareUrl || undefined, title, { intro, cover: logo || cover || undefined })
}

/**
 * A cover at a web address fills its box and may be cropped, while any other source is fitted in
 * whole. Without a cover or an intro those parts drop out, but the heading and the producer's line
 * stay.
 */
const Guide = observer(function Guide({ collection }: { collection: ActivityReportCollection }) {
  const { cover, intro } = collection
  return (
    <>
      {cover && (
        <div className={css.hero}>
          <QvThumb source={cover} fit={isWebAddress(cover) ? 'cover' : 'contain'} markSize={48} />
        </div>
      )}
      <section className={css.guide}>
        <h2>{text('报道导读', 'About these reports')}</h2>
        {intro && <p>{intro}</p>}
        <small>{text('Tidewell 出品', 'Produced by Tidewell')}</small>
      </section>
    </>
  )
})
