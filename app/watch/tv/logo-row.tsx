/*
 * Draws the lineup's channels as toggle buttons and hands a tap to tv.select. The lineup's
 * selectedId both marks the pressed button and is CentringRow's selection, so a channel picked
 * elsewhere shows here too.
 */
import { observer } from 'mobx-react-lite'
import { Picture } from '../../ui/picture.tsx'
import { CentringRow } from '../../ui/centring-row.tsx'
import { tvChannelLabel } from '../watch-copy.ts'
import css from './channel-logos.module.css'
import type { TvProps } from './live-tv.ts'

/** All channels as buttons with their logos, or their names where no logo loads. */
export const LiveChannelLogos = observer(function LiveChannelLogos({
  tv,
  className,
}: TvProps & { className: string }) {
  // The aria-label names the button whether the logo or its fallback text is drawn.
  return (
    <CentringRow className={className} selection={tv.lineup.selectedId}>
      {tv.lineup.channels.map(({ id, name, pstill }) => (
        <button
          key={id}
          className={css.logo}
          aria-label={tvChannelLabel(name)}
          aria-pressed={id === tv.lineup.selectedId}
          onClick={() => tv.select(id)}
        >
          <Picture source={pstill} instead={<span>{tvChannelLabel(name)}</span>} />
        </button>
      ))}
    </CentringRow>
  )
})
