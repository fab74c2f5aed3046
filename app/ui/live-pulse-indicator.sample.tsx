import { LivePulseIndicator } from './live-pulse-indicator.tsx'

const badge = {
  display: 'inline-flex',
  alignItems: 'center',
  gap: 3,
  margin: '0 16px',
  padding: '2px 6px',
  borderRadius: 9,
  background: '#ff4d4f',
  color: '#fff',
  fontSize: 10,
}

export const Badge = () => (
  <span style={badge}>
    <LivePulseIndicator size="calc(10 * var(--px))" />
    直播中
  </span>
)

export const Large = () => (
  <span style={{ ...badge, padding: 10 }}>
    <LivePulseIndicator size={60} />
  </span>
)
