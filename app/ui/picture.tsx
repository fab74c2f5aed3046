import { useEffect, useEffectEvent, useState, type ComponentProps, type ReactNode } from 'react'
import { Listeners } from '../core/listeners.ts'
import { isLocalFile } from '../phone/files.ts'
import { pictureAddress } from '../phone/pictures.ts'
import { useLocalAddress } from './local-address.ts'

/** A web address, the path of an asset or of one of the phone's files, or the bytes; may be empty. */
export type PictureSource = string | Blob

interface Props extends Omit<ComponentProps<'img'>, 'src' | 'onError'> {
  source: PictureSource
  /** Stands in where there is no picture, or none that loads. */
  instead?: ReactNode
  /** Told once all tries have failed. */
  onFail?: () => void
}

const retries = 3
const noFailure = { count: 0, isBroken: false }
const givenUp = new Listeners()

/** Gives the pictures that failed a new chance, as a refresh does. */
export const retryFailedPictures = () => givenUp.notify()

/** A picture that a record names. One that fails is asked for again before it is given up. */
export function Picture({ source, ...rest }: Props) {
  if (typeof source !== 'string' || isLocalFile(source)) return <LocalPicture source={source} {...rest} />
  return <AddressedPicture address={source.trim() && pictureAddress(source.trim())} {...rest} />
}

function LocalPicture({ source, ...rest }: Props) {
  const address = useLocalAddress(source)
  const fail = useEffectEvent(() => rest.onFail?.())
  useEffect(() => void (address === '' && fail()), [address])
  return address === undefined ? null : <AddressedPicture address={address} {...rest} />
}

function AddressedPicture({
  address,
  instead,
  onFail,
  ...rest
}: Omit<Props, 'source'> & { address: string }) {
  const [failures, setFailures] = useState({ address, count: 0, isBroken: false })
  const { count, isBroken } = failures.address === address ? failures : noFailure
  const isLost = count > retries
  useEffect(
    () => (isLost ? givenUp.add(() => setFailures({ address, ...noFailure })) : undefined),
    [isLost, address],
  )
  if (!address || isLost) return instead
  const failed = () => {
    setFailures({ address, count: count + 1, isBroken: false })
    if (count === retries) onFail?.()
  }
  return (
    <img
      key={count}
      decoding="async"
      draggable={false}
      alt=""
      {...rest}
      // Until the next try, the browser would draw its torn picture.
      style={isBroken ? { ...rest.style, visibility: 'hidden' } : rest.style}
      src={address}
      onError={() => {
        setFailures({ address, count, isBroken: true })
        setTimeout(failed, 100)
      }}
    />
  )
}
