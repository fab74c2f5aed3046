import { useState } from 'react'
import { SortableTileGrid } from './sortable-tile-grid.tsx'
import { TileGrid } from './tile-grid.tsx'

const tile = {
  display: 'grid',
  placeItems: 'center',
  width: '100%',
  height: '100%',
  borderRadius: 6,
  background: '#fff',
}
const numbers = Array.from({ length: 14 }, (_, i) => i + 1)
const idOf = String

export function Sortable() {
  const [items, setItems] = useState(numbers)
  return (
    <div style={{ margin: '0 16px' }}>
      <SortableTileGrid
        items={items}
        idOf={idOf}
        isFixed={(item) => item === 1 || item === 7}
        onHold={() => {}}
        onReorder={setItems}
      >
        {(item) => <button style={tile}>{[1, 7].includes(item) ? `${item} 🔒` : item}</button>}
      </SortableTileGrid>
    </div>
  )
}

export function Gliding() {
  const [items, setItems] = useState(numbers)
  const remove = (item: number) => setItems(items.filter((other) => other !== item))
  return (
    <div style={{ margin: '0 16px' }}>
      <TileGrid items={items} idOf={idOf}>
        {(item) => (
          <button style={tile} onClick={() => remove(item)}>
            {item} ×
          </button>
        )}
      </TileGrid>
    </div>
  )
}
