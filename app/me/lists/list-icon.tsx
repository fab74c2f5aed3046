import { Picture } from '../../ui/picture.tsx'

/** An icon of the artwork; its sides are design lengths. */
export function ListIcon({ asset, size, height = size }: { asset: string; size: number; height?: number }) {
  const style = { flex: 'none', width: `calc(${size} * var(--px))`, height: `calc(${height} * var(--px))` }
  return <Picture source={asset} style={style} />
}
