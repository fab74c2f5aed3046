import { useEffect, useEffectEvent, useState } from 'react'
import { Picture } from '../../ui/picture.tsx'

const height = 48

/** The hot channel's big logo; it takes no room until it shows. */
export function NewsBigLogo({ bigLogo, onHeight }: { bigLogo: string; onHeight: (height: number) => void }) {
  const [shows, setShows] = useState(false)
  const report = useEffectEvent(onHeight)
  useEffect(() => report(shows ? height : 0), [shows])
  return (
    <Picture
      source={bigLogo}
      style={{ width: '100%', height: shows ? height : 0, objectFit: 'contain' }}
      onLoad={() => setShows(true)}
      onFail={() => setShows(false)}
    />
  )
}
