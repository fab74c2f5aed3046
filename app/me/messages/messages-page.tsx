/*
 * Lists the user's system messages page by page, from the repository through a `PagedList` to the
 * cards. `useOwnController` supplies the list, and the effect starts its first load. When that
 * load fails, the retry goes through `retrySignedIn` instead of calling `refresh` directly.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { retrySignedIn } from '../../account/retry-signed-in.ts'
import { text } from '../../core/language.ts'
import { useOwnController } from '../../core/own-controller.ts'
import { PagedList } from '../../core/paged-list.ts'
import { SystemMessageRepository } from '../../notices/system-messages.ts'
import { ListEmpty, ListFailure, MineListView } from '../lists/mine-list-view.tsx'
import { MessageCard } from './message-card.tsx'
import { MessagesFrame } from './message-detail-page.tsx'

async function fetchMessages(page: number) {
  const { items, current, pages } = await SystemMessageRepository.fetch(page)
  // The larger number wins, so a server that reports too low a `current` can't keep the list
  // loading. Asked for page 3 of 3 and told `current` is 1, it gets 3 < 3 and stops.
  return { items, hasMore: Math.max(current, page) < pages }
}

/** The broadcaster's messages to the user. Reading one marks nothing: the server tells what is read. */
export const MineMessagesPage = observer(function MineMessagesPage() {
  const messages = useOwnController(() => new PagedList({ fetch: fetchMessages }))
  // `void` drops the promise, as an effect may return only a cleanup function.
  useEffect(() => void messages.ensureLoaded(), [messages])
  return (
    <MessagesFrame>
      <MineListView
        list={messages}
        // The refresh list's usual footer, not the quiet one.
        footerBuilder={undefined}
        failed={
          <ListFailure onRetry={() => retrySignedIn(messages.refresh)}>
            {text('加载失败，请重试', "Couldn't load. Try again")}
          </ListFailure>
        }
        empty={<ListEmpty title={text('暂无消息', 'No notifications')} />}
      >
        {(message) => <MessageCard message={message} />}
      </MineListView>
    </MessagesFrame>
  )
})
