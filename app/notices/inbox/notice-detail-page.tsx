import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import type { MessageNotice } from '../../personal/notifications/message-notice.ts'
import { Page } from '../../ui/page/page.tsx'
import css from './notice-detail-page.module.css'

export const MessageNoticeDetailPage = observer(function MessageNoticeDetailPage(props: {
  notice: MessageNotice
}) {
  const { notice } = props
  const body = text(notice.bodyZh, notice.bodyEn)
  const quote = text(notice.quoteZh ?? '', notice.quoteEn ?? '')
  const note = text(notice.noteZh ?? '', notice.noteEn ?? '')
  return (
    <Page title={text('消息通知', 'Notifications')} background="#fff">
      <article className={css.notice}>
        <h2>{text(notice.titleZh, notice.titleEn)}</h2>
        {body && <p>{body}</p>}
        {quote && <blockquote>{quote}</blockquote>}
        {note && <small>{note}</small>}
      </article>
    </Page>
  )
})
