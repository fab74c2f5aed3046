/*
 * Draws an article as one large button: the title and a line about its author on one side, the
 * cover on the other. A tap anywhere opens the article. The tile is memoized, so it is drawn again
 * only for another article object, and changing an article in place would not show.
 */
import { observer } from 'mobx-react-lite'
import { memo } from 'react'
import { openArticleDetail } from '../../../content/open-article-detail.ts'
import { text } from '../../../core/language.ts'
import { QvOriginalTag } from '../../../ui/article/original-tag.tsx'
import { QvThumb } from '../../../ui/thumb.tsx'
import type { SelvoraHaoArticle } from '../store/records.ts'
import { Face } from './avatar.tsx'
import { TimeLabel } from '../../../ui/time-label.tsx'
import { QvDate } from '../../../core/formats/date.ts'
import { parsePublishTime } from '../../../core/formats/date-parsing.ts'
import css from './feed-tile.module.css'

/**
 * The author goes by `createBy`, the account's id; `pubAuthor` is only a name to show.
 */
export const openCreatorArticle = ({ id, title, createBy, cover }: SelvoraHaoArticle) =>
  openArticleDetail({ id, remote: true, title, authorUid: createBy, coverUrl: cover })

/** An article in the channel's feed; its cover gives way where the words need the room. */
export const SelvoraHaoFeedTile = memo(({ article }: { article: SelvoraHaoArticle }) => (
  <button className={css.tile} onClick={() => openCreatorArticle(article)}>
    <span className={css.words}>
      <span className={css.title}>{article.title}</span>
      <AccountLine article={article} />
    </span>
    <QvThumb className={css.cover} source={article.cover} width={108} height={81} radius={4} />
  </button>
))

const AccountLine = observer(function AccountLine({ article }: { article: SelvoraHaoArticle }) {
  // Parts without a value are left out, and so is a date that can't be parsed, rather than showing
  // the server's raw text. The face stays, with the default avatar if the address is empty.
  const { authorAvatar, pubAuthor, pubDate, isOriginal } = article
  return (
    <span className={css.line}>
      <span className={css.face}>
        <Face source={authorAvatar} />
      </span>
      {pubAuthor && <span className={css.author}>{pubAuthor}</span>}
      {isOriginal && <QvOriginalTag label={text('原创', 'Original')} fontSize={10} insets="1px 3px" />}
      {parsePublishTime(pubDate) && (
        <span className={css.time}>
          <TimeLabel>{() => QvDate.articleListTime(pubDate)}</TimeLabel>
        </span>
      )}
    </span>
  )
})
