import { useState, type ComponentProps, type ReactNode } from 'react'
import { pictureAddress } from '../phone/pictures.ts'

interface Props extends Omit<ComponentProps<'img'>, 'src' | 'onError'> {
  /** A web address or the path of an asset, as a record names it; may be empty. */
  source: string
  /** Stands in where there is no picture, or none that loads. */
  instead?: ReactNode
  /** Told once all tries have failed. */
  onFail?: () => void
}

const retries = 3

/** A picture that a record names. One that fails is asked for again before it is given up. */
export function Picture({ source, instead, onFail, ...rest }: Props) {
  const address = source.trim() && pictureAddress(source.trim())
  const [failures, setFailures] = useState({ address, count: 0 })
  const count = failures.address === address ? failures.count : 0
  if (!address || count > retries) return instead
  const failed = () => {
    setFailures({ address, count: count + 1 })
    if (count === retries) onFail?.()
  }
  return (
    <img
      key={count}
      decoding="async"
      draggable={false}
      alt=""
      {...rest}
      src={address}
      onError={() => setTimeout(failed, 100)}
    />
  )
}
