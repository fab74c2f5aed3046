/*
 * Puts up a page with four buttons that show one player at a time or none, inside the app's own
 * frame. A tap sets the name and the count together, so the player is rendered at once with its
 * new address.
 */
import '../../../app/global.css'
import { configure } from 'mobx'
import { useState } from 'react'
import { createRoot } from 'react-dom/client'
import { QvNavigator } from '../../../app/core/navigator/navigator.ts'
import { QvApp } from '../../../app/core/screen/app.tsx'
import { LiveStreamPlayer } from '../../../app/media/live/live-stream-player.tsx'
import { QvVodPlayer } from '../../../app/media/vod/vod-player.tsx'
import { liveStream } from '../../../studio/films/addresses.ts'

/** The players by themselves, a button each. Every opening has a new address, which no cache knows. */
function Stage() {
  // The count rises with each tap, also on “nothing”: that one first makes it 1, and a clip after
  // it asks for ?2. Both names that end in “clip” show the same player, but only the plain one
  // starts by itself.
  const [{ shown, count }, setState] = useState({ shown: 'nothing', count: 0 })
  return (
    <>
      {['nothing', 'clip', 'waiting clip', 'live'].map((name) => (
        <button key={name} onClick={() => setState({ shown: name, count: count + 1 })}>
          {name}
        </button>
      ))}
      <div style={{ aspectRatio: 16 / 9 }}>
        {shown.endsWith('clip') && (
          <QvVodPlayer url={`/media/news/clip-1.mp4?${count}`} autoplay={shown === 'clip'} />
        )}
        {shown === 'live' && (
          <LiveStreamPlayer url={`${liveStream('fishing', 'clip')}?${count}`} coverUrl="" />
        )}
      </div>
    </>
  )
}

// Lets state change outside MobX actions without a warning.
configure({ enforceActions: 'never' })
// The stage becomes the page of the route “/” before QvApp is rendered.
QvNavigator.start([{ name: '/', page: Stage }])
createRoot(document.getElementById('app')!).render(<QvApp />)
