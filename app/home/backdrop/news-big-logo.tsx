import { useEffect, useEffectEvent, useState } from 'react'
import { pictureAddress } from '../../phone/pictures.ts'

const height = 48

/** The hot channel's big logo; it takes no room until it shows. */
export function NewsBigLogo({ bigLogo, onHeight }: { bigLogo: string; onHeight: (height: number) => void }) {
  const [shows, setShows] = useState(false)
  const report = useEffectEvent(onHeight)
  useEffect(() => report(shows ? height : 0), [shows])
  return (
    <img
      src={pictureAddress(bigLogo)}
      alt=""
      draggable={false}
      style={{ width: '100%', height: shows ? height : 0, objectFit: 'contain' }}
      onLoad={() => setShows(true)}
      onError={() => setShows(false)}
    />
  )
}
