/*
 * Draws a live room and ties it to the app around it. The page makes the controller and tells it
 * whether the room can be seen; the controller's state then picks the loader, the failure notice
 * or the room itself. Inside the room, the bars, player, tabs and like overlay read from that one
 * controller, and taps go back to it. Sharing can be started from the bottom bar or from the sheet
 * behind the "more" button, and both end in the same function.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState, type ReactNode } from 'react'
import type { LiveProgramPageArgs } from '../../content/open-live-program.ts'
import { showAppShareSheet } from '../../content/share/share-sheet.tsx'
import { text } from '../../core/language.ts'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { useController } from '../../core/registry.ts'
import { ImmersiveAnnotatedRegion } from '../../core/screen/immersive-region.tsx'
import { stopTvPlaybackForExternalVideo } from '../../media/audible-source.ts'
import { liveRoomVisibleForLifecycle } from '../../media/live/playback-status.ts'
import { AppLifecycle } from '../../phone/lifecycle.ts'
import { showActionSheet } from '../../ui/modals/action-sheet.tsx'
import { LoadFailure } from '../../ui/status/load-failure.tsx'
import { QvPageLoading } from '../../ui/status/page-loading.tsx'
import { Page } from '../../ui/page/page.tsx'
import { LiveRoomBottomBar } from './chat/bottom-bar.tsx'
import { LiveRoomChatList } from './chat/chat-list.tsx'
import { LiveRoomIntroTab } from './intro-tab.tsx'
import { LiveRoomLikeOverlay } from './likes/like-overlay.tsx'
import { LiveRoomController } from './live-room-controller.ts'
import { Tab, TabList } from '../../ui/tabs/tab-list.tsx'
import css from './live-room-page.module.css'
import { LiveRoomTopBar } from './live-room-top-bar.tsx'
import { LiveRoomPlayerPanel } from './player/player-panel.tsx'
import { isSlowRoom, isSubjectRoom, resolveLiveRoomShareUrl, type LiveRoomDetail } from './room-detail.ts'

type Props = { room: LiveRoomController }

/** A live programme with its chat. */
export const LiveRoomDetailPage = observer(function LiveRoomDetailPage({
  given,
}: {
  given: LiveProgramPageArgs
}) {
  const room = useController(() => new LiveRoomController(given))
  const visible = usePageVisible()
  // Reported in an effect because it changes observable state, which must not happen during a
  // render.
  useEffect(() => room.setPageVisible(visible), [room, visible])
  // Runs once when the page appears. The void drops the call's result, which React would otherwise
  // take for a cleanup function.
  useEffect(() => void stopTvPlaybackForExternalVideo(), [])

  // Detail comes first, so a room that is already shown stays while its programme is refreshed.
  if (room.detail) return <Room room={room} detail={room.detail} />
  return (
    <Page title={text('直播间', 'Live room')}>
      {room.loadingDetail ? <QvPageLoading /> : <CannotEnter room={room} />}
    </Page>
  )
})

/** Not in the background, and under no other page. */
function usePageVisible() {
  const layer = useLayer()
  // Without a known lifecycle state the app counts as being in the foreground.
  const [state, setState] = useState(AppLifecycle.state ?? 'resumed')
  useEffect(() => AppLifecycle.listen(setState), [])
  // Both conditions are needed: an app in front may have another page over the room, and the
  // topmost page may belong to an app in the background.
  return liveRoomVisibleForLifecycle(state) && QvNavigator.pages.at(-1) === layer
}

/**
 * Retry is offered only after a load that ended in an error. A programme that has no room sets no
 * error and gets the message without a button, as asking again would change nothing.
 */
const CannotEnter = observer(function CannotEnter({ room }: Props) {
  return (
    <LoadFailure onRetry={room.detailError ? () => room.retryLoadDetail() : undefined}>
      {room.detailError === 'failed' ? undefined : text('无法进入该直播间', "Couldn't enter this live room")}
    </LoadFailure>
  )
})

const Room = observer(function Room({ room, detail }: Props & { detail: LiveRoomDetail }) {
  // Closing the sheet without a choice matches neither case, so nothing happens.
  const showMore = async () => {
    const choice = await chooseMore()
    if (choice === 'intro') room.setTab(1)
    if (choice === 'share') await share(detail)
  }
  return (
    <ImmersiveAnnotatedRegion brightness="dark">
      <section className={css.page}>
        <LiveRoomTopBar
          detail={detail}
          showFollow={!isSubjectRoom(detail.program)}
          onBack={() => QvNavigator.maybePop()}
          onMore={showMore}
        />
        <LiveRoomPlayerPanel room={room} detail={detail} />
        <TabBar room={room} />
        <div className={css.content}>
          <Panel shown={room.tabIndex === 0}>
            <LiveRoomChatList chat={room.chat} />
          </Panel>
          <Panel shown={room.tabIndex === 1}>
            <LiveRoomIntroTab detail={detail} />
          </Panel>
        </div>
        <LiveRoomBottomBar chat={room.chat} likes={room.likes} onShare={() => share(detail)} />
        <LiveRoomLikeOverlay burst={room.likes.likeBurst} enabled={room.pageVisible} />
      </section>
    </ImmersiveAnnotatedRegion>
  )
})

/**
 * The position of a label is its tab index, so the order here must match the numbers that the
 * panels in Room compare with.
 */
const TabBar = observer(function TabBar({ room }: Props) {
  return (
    <TabList className={css.tabs}>
      {[text('互动聊天', 'Chat'), text('直播简介', 'About')].map((label, i) => (
        <Tab key={i} selected={i === room.tabIndex} onClick={() => room.setTab(i)}>
          {label}
        </Tab>
      ))}
    </TabList>
  )
})

/**
 * Both panels stay mounted, which lets the chat keep its place while the introduction is read. The
 * hidden one is inert, so neither focus nor clicks reach it.
 */
const Panel = ({ shown, children }: { shown: boolean; children: ReactNode }) => (
  <div role="tabpanel" className={shown ? css.panel : css.hiddenPanel} inert={!shown}>
    {children}
  </div>
)

function chooseMore() {
  const icon = (path: string) => (
    <svg viewBox="0 0 24 24" aria-hidden="true">
      <path d={path} />
    </svg>
  )
  // The choice strings are what showMore compares with; a new entry needs a branch there too.
  return showActionSheet([
    {
      choice: 'intro',
      label: text('查看直播简介', 'About this live'),
      icon: icon('M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18Zm0 8v5.5m0-9v.1'),
    },
    {
      choice: 'share',
      label: text('分享直播', 'Share this live'),
      icon: icon('M13.5 4.5 21 11.5l-7.5 7v-4c-4.5 0-7.5 1.2-10.5 5 .7-6 4-10.3 10.5-11Z'),
    },
  ])
}

/**
 * Works the link out afresh and leaves detail.shareUrl aside, which was fixed when the detail was
 * built.
 */
function share({ program, intro, host }: LiveRoomDetail) {
  // The configuration may have come later than the room.
  const link = resolveLiveRoomShareUrl(program.h5Url, program.effectiveLiveSubjectId, isSlowRoom(program))
  // The first text that isn't empty describes the share: with no intro and a source of blanks
  // only, trimming empties the source and the host's name is used.
  return showAppShareSheet(link, program.title, {
    intro: intro || program.source.trim() || host.name,
    cover: program.cover,
  })
}
