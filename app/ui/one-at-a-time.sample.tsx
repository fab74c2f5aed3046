import { pause } from '../phone/waiting.ts'
import { useOneAtATime } from './one-at-a-time.ts'

const looks = [
  { width: 160, height: 90, background: '#fff' },
  { width: 160, height: 90, background: '#16202e', color: '#fff' },
  { width: 72, height: 28, borderRadius: 14, background: 'var(--primary)', color: '#fff' },
  { width: 22, height: 22, background: '#e3e8ef' },
]

/** Each waits for five seconds. */
export const Waiting = () => (
  <div style={{ display: 'flex', flexWrap: 'wrap', gap: 12, padding: '0 16px' }}>
    {looks.map((look) => (
      <Slow key={look.background} look={look} />
    ))}
  </div>
)

function Slow({ look }: { look: (typeof looks)[number] }) {
  return (
    <button style={look} onClick={useOneAtATime(() => pause(5000))}>
      {look.width > 50 && 'wait'}
    </button>
  )
}
