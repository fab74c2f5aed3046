import { QvThumb } from './thumb.tsx'

const row = { display: 'flex', gap: 12, padding: '0 16px' }

export const States = () => (
  <div style={row}>
    <QvThumb source="/api/pictures/harbour/1/300x225.svg" width={100} height={75} radius={5} />
    <QvThumb source="" width={100} height={75} radius={5} />
    <QvThumb source="/api/nowhere.png" width={48} height={48} radius={24} markSize={24} />
  </div>
)
