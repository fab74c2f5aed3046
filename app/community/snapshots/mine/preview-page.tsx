/*
 * Shows one of the user's own snapshots with its review status, found by the id in the page's
 * argument. The page fetches it and Item draws it: status, text, pictures or a cover, topic, place
 * and the verdict. A rejected snapshot also gets a button that opens it in the composer for
 * rework, and the result of that closes this page.
 */
import { useEffect, useState } from 'react'
import { text } from '../../../core/language.ts'
import { useLayer } from '../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { PageNote } from '../../../ui/status/page-note.tsx'
import { openImagePreview } from '../../../ui/pictures/open-image-preview.ts'
import { QvThumb } from '../../../ui/thumb.tsx'
import { useStill } from '../../posts/attach/still.ts'
import { openComposer } from '../../posts/open-post.ts'
import { SnapshotMineItem } from '../../posts/store/own-snapshots.ts'
import { normalizeSnapshotTopicKeyword } from '../../posts/store/topics.ts'
import { TavrinRepository } from '../../posts/tavrin-repository.ts'
import { WhitePage } from '../../white-page.tsx'
import { useTextArgument } from '../open-snapshot-pages.ts'
import { SnapshotMineCover } from './cover.tsx'
import css from './preview-page.module.css'
import { statusLabels } from './status-labels.ts'

/** An own snapshot as its author sees it during the review. Only its route leads here. */
export function SnapshotMinePreviewPage() {
  const layer = useLayer()
  const id = useTextArgument()
  // The wrapper tells three cases apart: undefined while the answer is awaited, an object without
  // an item when nothing was found, and an object with one. A bare item couldn't separate the
  // first two.
  const [found, setFound] = useState<{ item?: SnapshotMineItem }>()
  useEffect(() => void TavrinRepository.fetchMineItem(id).then((item) => setFound({ item })), [id])
  // Any truthy result closes the page and is handed to its opener. Leaving the composer without
  // one returns here, so the user can try again.
  const resubmit = async () => {
    const reworked = await openComposer({ editId: id })
    if (reworked) QvNavigator.close(layer, reworked)
  }
  return (
    <WhitePage title="随手拍">
      {!found ? <QvPageLoading /> : found.item ? <Item item={found.item} /> : <PageNote>内容不存在</PageNote>}
      {found?.item?.status === 'rejected' && (
        <footer className={css.bar}>
          <button onClick={resubmit}>修改后提交</button>
        </footer>
      )}
    </WhitePage>
  )
}

function Item({ item }: { item: SnapshotMineItem }) {
  const { status, imageUrls } = item
  // An empty label leaves out both the badge on the cover and the video line below.
  const duration = SnapshotMineItem.durationLabel(item)
  // Pictures take precedence, and the cover is drawn only when there are none. Rows are keyed by
  // position, since the same path could occur twice. The spoken number counts from one, the
  // preview's index from zero: the first picture is "View picture 1" and opens index 0. A video
  // passes a count of 0, which keeps the cover from showing a number of photos.
  return (
    <div className={css.scroll}>
      <article className={css.card}>
        <p className={css.head}>
          <span className={css.chip} data-status={status}>
            {statusLabels[status]}
          </span>
          {SnapshotMineItem.timeLabel(item)}
        </p>
        {item.content && <p className={css.content}>{item.content}</p>}
        {imageUrls.length > 0 ? (
          <div className={css.strip}>
            {imageUrls.map((path, i) => (
              <button
                key={i}
                aria-label={text(`查看第${i + 1}张图片`, `View picture ${i + 1}`)}
                onClick={() => openImagePreview(imageUrls, i)}
              >
                <Photo path={path} />
              </button>
            ))}
          </div>
        ) : (
          SnapshotMineItem.hasCover(item) && (
            <SnapshotMineCover
              source=""
              size={96}
              photoCount={item.isVideo ? 0 : item.mediaCount}
              duration={duration}
            />
          )
        )}
        {duration && <p>{`视频 ${duration}`}</p>}
        {item.topicTitle && <p className={css.topic}>#{normalizeSnapshotTopicKeyword(item.topicTitle)}</p>}
        {item.locationLabel && <p>{item.locationLabel}</p>}
        {status === 'reviewing' && (
          <p className={css.verdict} data-status={status}>
            审核通过后将公开展示
          </p>
        )}
        {status === 'rejected' && item.rejectReason && (
          <p className={css.verdict} data-status={status}>
            {item.rejectReason}
          </p>
        )}
      </article>
    </div>
  )
}

/**
 * Separate because it calls a hook: called directly in the map above, the number of hook calls
 * would change with the number of pictures.
 */
const Photo = ({ path }: { path: string }) => (
  <QvThumb source={useStill({ path, isVideo: false })} width={96} height={96} radius={8} scaleSize />
)
