import { Picture } from '../../ui/picture.tsx'
import css from './backdrop.module.css'

interface Props {
  image: string
  /** Down to here the sheet shows its picture or colour fully; then it fades into the page. A style length. */
  solidTo: string
}

/** A channel's cover; the brand's blue where it fails to load. */
export function HomeChannelImageSheet({ image, solidTo }: Props) {
  return (
    <div className={css.imageSheet}>
      <Picture className={css.cover} source={image} />
      <div className={css.sheet} style={{ background: `linear-gradient(#f6f8fb00 ${solidTo}, #f6f8fb)` }} />
    </div>
  )
}

/** The deep blue of a channel without a cover. Without a solid part it fades from the very top. */
export function HomeChannelSolidSheet({ solidTo = '0px' }: { solidTo?: string }) {
  return <div className={css.sheet} style={{ background: `linear-gradient(#1268f9 ${solidTo}, #f6f8fb)` }} />
}

/** The theatre's stage in the dark. */
export function HomeStageBackdrop({ cover }: { cover: string }) {
  return (
    <div className={css.stage}>
      <Picture className={css.cover} source={cover} />
      <div className={css.stageLight} />
    </div>
  )
}

/** The sky over sports, travel and the sea; it dissolves at its lower edge. */
export function OceanSky({ cover, color }: { cover: string; color: string }) {
  return (
    <div className={css.sky} style={{ background: color }}>
      <Picture className={css.cover} source={cover} />
    </div>
  )
}

/** A picture that fades out over its last lines. */
export function DissolvingSheet({ image }: { image: string }) {
  return (
    <div className={css.dissolving}>
      <Picture className={css.cover} source={image} />
    </div>
  )
}
