import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { LiveProgramPageArgs } from '../../content/open-live-program.ts'
import { text } from '../../core/language.ts'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { BrowseHistoryRepository } from '../../personal/history/browse-history-repository.ts'
import { MineAppointmentRepository } from '../../personal/reservations/appointment-repository.ts'
import { Page } from '../../ui/page/page.tsx'
import { LiveRoomDetailPage } from '../rooms/live-room-page.tsx'
import { GraphicProgramPage } from './graphic-program-page.tsx'
import css from './live-program-page.module.css'
import { resolveLiveProgramArguments } from './resolve-arguments.ts'

/** Any live programme: a video one in its room, a text one on a page of its own. */
export const LiveProgramPage = observer(function LiveProgramPage() {
  const layer = useLayer()
  const [given] = useState(() => resolveLiveProgramArguments(layer.arguments))
  useEffect(() => given && recordVisit(given), [given])

  if (!given) {
    return (
      <Page title={text('节目详情', 'Details')}>
        <p className={css.missing}>{text('未找到该节目', "Couldn't find this program")}</p>
      </Page>
    )
  }
  if (given.program.contentType !== 'video') return <GraphicProgramPage program={given.program} />
  return <LiveRoomDetailPage given={given} />
})

/** A room that was opened by its subject's id records the visit itself, once it knows what it shows. */
function recordVisit({ program, isSlowLive, isSubjectLive }: LiveProgramPageArgs) {
  if (isSlowLive || isSubjectLive) return
  const { id, title, cover, source, effectiveLiveSubjectId: liveSubjectId } = program
  const reserved = MineAppointmentRepository.findByContentId(id)
  if (reserved?.source !== 'tv' && reserved?.source !== 'radio')
    return void BrowseHistoryRepository.record({ kind: 'live', id, title, cover, source, liveSubjectId })
  // Tomorrow the guide no longer knows the programme, so the history leads to its channel.
  const { source: kind, channelId = '', channel } = reserved
  void BrowseHistoryRepository.record({ kind, id: channelId, title: channel, cover, source: channel })
}
