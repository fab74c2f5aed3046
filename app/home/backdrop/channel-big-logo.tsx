import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import { QvSize } from '../../core/screen/size.ts'
import { Picture } from '../../ui/picture.tsx'
import { measureLogo, widestLogo, type LogoArtwork } from './logo-artwork.ts'

interface Props {
  bigLogo: string
  /** Told how high the logo is drawn; 0 when it isn't. */
  onHeight: (height: number) => void
  horizontalInset?: number
}

/** A channel's big logo, as wide as the page, without its transparent margins. */
export const HomeChannelIntrinsicLogo = observer(function HomeChannelIntrinsicLogo(props: Props) {
  const { bigLogo, onHeight, horizontalInset = 16 } = props
  const [artwork, setArtwork] = useState<LogoArtwork>()
  const report = useEffectEvent(onHeight)
  const bounds = artwork?.source === bigLogo ? artwork.bounds : undefined
  const width = Math.min(QvSize.width - 2 * horizontalInset, widestLogo / devicePixelRatio)
  const scale = width / (artwork?.width ?? 1)
  const height = bounds ? (bounds.bottom - bounds.top) * scale : 0

  useEffect(() => {
    let wanted = true
    measureLogo(bigLogo).then(
      (found) => wanted && setArtwork(found),
      () => wanted && setArtwork(undefined),
    )
    return () => void (wanted = false)
  }, [bigLogo])
  useEffect(() => report(height), [height])

  if (!bounds) return null
  return (
    <div style={{ overflow: 'hidden', width: (bounds.right - bounds.left) * scale, height }}>
      <Picture
        source={bigLogo}
        style={{ width, translate: `${-bounds.left * scale}px ${-bounds.top * scale}px` }}
      />
    </div>
  )
})
