/*
 * Shows the live room page in fixed states, and the danmaku layer by itself with a made-up chat.
 * The room samples share one festival programme and override a few of its fields; the danmaku
 * sample feeds its layer from a timer.
 */
import { useEffect, useState } from 'react'
import type { LiveProgramFields } from '../../content/live-program.ts'
import { LiveProgramPageArgs } from '../../content/open-live-program.ts'
import { Listeners } from '../../core/listeners.ts'
import { LiveCover } from '../cards/live-cover.tsx'
import { LivePageRepository } from '../program/live-page-repository.ts'
import { chatMessage, type LiveChatMessage } from './chat/chat-messages.ts'
import { LiveRoomDetailPage } from './live-room-page.tsx'
import { LiveRoomDanmakuLayer } from './player/danmaku-layer.tsx'

const festival = LivePageRepository.findById('festival_hot')!

/**
 * Returns a component, not an element, so each sample builds its own arguments when it renders.
 * Playback starts muted.
 */
const room = (fields: LiveProgramFields) => () => (
  <div style={{ height: 620 }}>
    <LiveRoomDetailPage given={new LiveProgramPageArgs(festival.copyWith(fields), { initialMuted: true })} />
  </div>
)

export const ProgrammeWithChat = room({ chatSwitch: 'open' })
export const PreviewWithoutFilm = room({ id: 'preview', liveStatus: 'preview', liveUrl: '' })
export const NothingToPlay = room({ id: 'silent', liveUrl: '' })

const said = ['来了来了', '画面真清楚，像在现场一样', '👏👏👏', '花车太漂亮了', '在外地上学，看得想家了']

export function Danmaku() {
  // The initialiser keeps one feed across renders; a new one would cut the timer off from the
  // layer.
  const [feed] = useState(() => new Listeners<LiveChatMessage>())
  useEffect(() => {
    let turn = 0
    const viewer = { id: '', userId: 'viewer', userName: '', avatarUrl: '' }
    // The remainder starts the lines again after the last: with five lines, turn 5 says the first
    // one.
    const timer = setInterval(
      () => feed.notify(chatMessage({ ...viewer, text: said[turn++ % said.length]! })),
      700,
    )
    // Without this the timer would go on notifying after the sample is gone.
    return () => clearInterval(timer)
  }, [feed])
  return (
    <div style={{ position: 'relative', height: 200 }}>
      <LiveCover address={festival.cover} />
      <LiveRoomDanmakuLayer enabled feed={feed} />
    </div>
  )
}
