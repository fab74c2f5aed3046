/*
 * Shows the loading views alone, and the cover with buttons that bring it back and let it go.
 */
import { useState } from 'react'
import { QvLoadingMark, QvPageLoading, QvPageLoadingCover } from './page-loading.tsx'

export const Page = () => <QvPageLoading />
export const Dots = () => <QvLoadingMark />

export function Cover() {
  // Starts covered, so "loaded" has a fade to show at once.
  const [visible, setVisible] = useState(true)
  return (
    <div style={{ position: 'relative', height: 160 }}>
      <button onClick={() => setVisible(true)}>load again</button>
      <QvPageLoadingCover visible={visible} />
      <button style={{ position: 'absolute', bottom: 0, zIndex: 2 }} onClick={() => setVisible(false)}>
        loaded
      </button>
    </div>
  )
}
