import { LivePulseIndicator } from '../../ui/live-pulse-indicator.tsx'
import { LiveGridContentCard } from './live-grid-content-card.tsx'

const grid = {
  display: 'grid',
  gridTemplateColumns: '1fr 1fr',
  alignItems: 'start',
  gap: 10,
  padding: '0 16px',
}

export const States = () => (
  <div style={grid}>
    <LiveGridContentCard
      cover="assets/live/cover_festival.jpg"
      title="海岛欢乐节开幕式晚会全程直击"
      subtitle="Selvora卫视"
      metricText="23.5万人观看"
      topLeftBadge={<LivePulseIndicator size={14} />}
      progress={0.3}
      onTap={() => {}}
    />
    <LiveGridContentCard cover="" title="没有封面" metricText="明天 19:30" onTap={() => {}} />
  </div>
)
