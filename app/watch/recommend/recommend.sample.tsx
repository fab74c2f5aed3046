import { useState } from 'react'
import { useController } from '../../core/registry.ts'
import { FourKTwoColumnGrid } from '../four-k/four-k-layout.tsx'
import { FourKLiveRepository } from '../four-k/four-k-repository.ts'
import { LiveStreamPlayerSession } from '../../media/live/live-stream-session.ts'
import { sampleStream } from '../../content/sample-stream.ts'
import { findHotProgram } from './hot-programs.ts'
import { ReservationEntry } from './live-recommend-page.tsx'
import { RecommendHotCard, RecommendReplayCard } from './recommend-cards.tsx'
import { RecommendWideCoverCard } from './wide-cover-card.tsx'

const replay = FourKLiveRepository.findById('four_k_replay_launch')!
const progress = { positionMs: 512_000, durationMs: 1_696_000, fraction: 0.3, completed: false }
const onTap = () => {}

export const GridCards = () => (
  <FourKTwoColumnGrid>
    <RecommendHotCard program={findHotProgram('rec_hot_festival')!} onTap={onTap} />
    <RecommendHotCard program={findHotProgram('rec_hot_cycling')!} onTap={onTap} />
    <RecommendReplayCard item={replay} progress={progress} onTap={onTap} />
    <RecommendReplayCard item={replay} progress={{ ...progress, completed: true }} onTap={onTap} />
  </FourKTwoColumnGrid>
)

export const Reservations = () => <ReservationEntry count={2} />

/** A tap starts and stops the first; the others have ended, failed, and have no preview. */
export function WideCards() {
  const { session } = useController(() => {
    const own = new LiveStreamPlayerSession()
    return { session: own, onClose: () => own.dispose() }
  })
  const [active, setActive] = useState(false)
  const { coverUrl, title, duration } = replay
  const card = {
    session,
    coverUrl,
    title,
    ctaLabel: '点击进入直播间',
    previewUrl: sampleStream('festival'),
    onTap,
  }
  const labels = { qualityLabel: '4K', subtitle: '新闻频道', watchingLabel: '1.2万人观看' }
  return (
    <div style={{ display: 'grid', gap: 12, padding: 16 }}>
      <RecommendWideCoverCard
        {...card}
        {...labels}
        kind="featured"
        isLive
        active={active}
        onTap={() => setActive(!active)}
      />
      <RecommendWideCoverCard {...card} kind="replay" duration={duration} ended />
      <RecommendWideCoverCard {...card} kind="slowLive" isLive failed />
      <RecommendWideCoverCard {...card} kind="slowLive" isLive previewUrl={undefined} />
    </div>
  )
}
