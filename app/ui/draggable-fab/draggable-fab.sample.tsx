/*
 * Lays the draggable button over a list of 40 rows and counts taps in its label, so a drag taken
 * for a tap would show. The list scrolls in a box beside the button, so scrolling doesn't carry
 * the button along.
 */
import { useState } from 'react'
import { QvDraggableFab } from './draggable-fab.tsx'

const pill = {
  display: 'grid',
  placeItems: 'center',
  width: 104,
  height: 44,
  borderRadius: 22,
  background: '#1677ff',
  boxShadow: '0 4px 12px #1677ff4d',
  color: '#fff',
}

export function OverAList() {
  const [taps, setTaps] = useState(0)
  return (
    <div style={{ position: 'relative', height: 500, margin: '0 16px', background: '#fff' }}>
      <div style={{ height: '100%', overflow: 'auto' }}>
        {Array.from({ length: 40 }, (_, i) => (
          <p key={i} style={{ margin: 16 }}>
            row {i}
          </p>
        ))}
      </div>
      <QvDraggableFab onTap={() => setTaps(taps + 1)}>
        <span style={pill}>＋ tapped {taps}</span>
      </QvDraggableFab>
    </div>
  )
}
