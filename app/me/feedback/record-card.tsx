import { observer } from 'mobx-react-lite'
import { QvDate } from '../../core/formats/date.ts'
import { text } from '../../core/language.ts'
import { Picture } from '../../ui/picture.tsx'
import { openImagePreview } from '../../ui/pictures/open-image-preview.ts'
import { QvThumb } from '../../ui/thumb.tsx'
import { isWebAddress, MineFeedbackRecord } from './feedback-record.ts'
import { TimeLabel } from '../../ui/time-label.tsx'
import css from './record-card.module.css'

export const RecordCard = observer(function RecordCard({ record }: { record: MineFeedbackRecord }) {
  const { createTime, content, mediaUrls } = record
  const hasReply = MineFeedbackRecord.hasReply(record)
  const title = MineFeedbackRecord.displayTitle(record)
  return (
    <article className={css.card}>
      <div className={css.person}>
        <Avatar address={record.avatar} size={40} />
        <div className={css.sender}>
          <span className={css.name}>{record.userName || '用户'}</span>
          {createTime && (
            <time className={css.time}>
              <TimeLabel>{() => QvDate.friendlyTime(createTime)}</TimeLabel>
            </time>
          )}
        </div>
        <span className={hasReply ? css.replied : css.pending}>
          {hasReply ? text('已回复', 'Replied') : text('待回复', 'Pending')}
        </span>
      </div>
      {title && <h2 className={css.title}>{title}</h2>}
      {MineFeedbackRecord.showTypePill(record) && <span className={css.type}>{record.type}</span>}
      {content && <p className={css.words}>{content}</p>}
      {mediaUrls.length > 0 && (
        <div className={css.shots}>
          {mediaUrls.map((address, i) => (
            <button
              key={i}
              aria-label={text(`查看第 ${i + 1} 张截图`, `View screenshot ${i + 1}`)}
              onClick={() => void openImagePreview(mediaUrls, i, { numbered: true })}
            >
              <QvThumb source={address} width={72} height={72} radius={8} markSize={24} scaleSize />
            </button>
          ))}
        </div>
      )}
      {hasReply && (
        <div className={css.reply}>
          <div className={css.person}>
            <Avatar address={record.replyAvatar} size={24} />
            <span className={css.name}>{record.replyName || text('官方回复', 'Official reply')}</span>
          </div>
          <p className={css.words}>{record.replyContent}</p>
        </div>
      )}
    </article>
  )
})

function Avatar({ address, size }: { address: string; size: number }) {
  const look = { className: css.avatar, style: { width: `calc(${size} * var(--px))` } }
  return (
    <Picture
      {...look}
      source={isWebAddress(address) ? address : ''}
      loading="lazy"
      instead={<img {...look} src="/assets/mine/profile/avatar_island.png" alt="" />}
    />
  )
}
