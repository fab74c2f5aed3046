import { createElement } from 'react'
import { exitCleanUp } from '../../../core/exit/app-exit-runtime.ts'
import { Registry } from '../../../core/registry.ts'
import { AudibleSource } from '../../../media/audible-source.ts'
import { keepReservedFlags } from '../../channels/slots.ts'
import { TvSlot } from '../tv-slot.ts'
import { TvPlaybackSession } from './tv-playback-session.ts'
import { TvSurfaces } from './tv-surfaces.tsx'

/** Makes the television known to the app's frame, the other players, the exit and the reservations. */
export function plugInTelevision() {
  const session = Registry.ensure(TvPlaybackSession)
  const stop = () => session.stop()
  AudibleSource.onStopTelevision(stop)
  exitCleanUp.plug('television', stop)
  exitCleanUp.plug('picture in picture', () => session.pip.arm(false))
  keepReservedFlags('tv', 'live_tv_reserved')
  TvSlot.set({
    Surfaces: () => createElement(TvSurfaces, { session }),
    isOn: () => session.displayMode !== 'stopped',
    coversPages: () => session.displayMode === 'fullscreen',
    stop,
  })
}
