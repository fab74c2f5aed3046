import { Picture } from '../../../ui/picture.tsx'
import { QvThumb } from '../../../ui/thumb.tsx'
import type { PostIcon } from './post-icons.ts'

// A source is a web address, an asset or one of the phone's files; sizes are design lengths.

/** One picture of a post. It fills its place, and takes that place's corners. */
export const SnapshotMediaImage = ({ path, className }: { path: string; className?: string }) => (
  <QvThumb source={path} className={className} />
)

export const SnapshotUserAvatar = ({ source, size }: { source: string; size: number }) => (
  <QvThumb source={source} width={size} height={size} radius={size} markSize={size / 2} scaleSize />
)

/** The cover or the avatar of a circle. Without a side it fills its place. */
export function InterestMediaImage(props: {
  path: string
  width?: number
  height?: number
  className?: string
}) {
  const { path, ...box } = props
  return <QvThumb source={path.trim()} placeholderColor="#d6e8ff" scaleSize {...box} />
}

/** An icon of the artwork; where that can't be loaded, its outline. */
export function SnapshotIcon({ icon, size }: { icon: PostIcon; size: number }) {
  const side = `calc(${size} * var(--px))`
  const box = { flex: 'none', width: side, height: side, padding: `calc(${side} / 20)` }
  const outline = (
    <svg style={box} viewBox="0 0 24 24" aria-hidden="true">
      <path
        d={icon.glyph}
        fill={icon.filled ? icon.color : 'none'}
        stroke={icon.color}
        strokeWidth="1.8"
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </svg>
  )
  return <Picture source={icon.asset} style={box} instead={outline} />
}
