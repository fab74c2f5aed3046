/*
 * Draws a camera picture from the app's assets, with an inline outline handed to Picture as its
 * alternative; the picture fills the width of a wrapper that the caller's class sizes.
 */
import { Picture } from '../../ui/picture.tsx'

/**
 * The paths are drawn on a 24-unit square. A view box from -11 with a span of 46 centres it, with
 * 11 units of margin on both sides: 11 + 24 + 11 = 46.
 */
const outline = (
  <svg viewBox="-11 -11 46 46" fill="none" stroke="#1268f9" strokeWidth="1.8" aria-hidden="true">
    <path d="M3 9a2 2 0 0 1 2-2h2.5L9 4.5h6L16.5 7H19a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2Z" />
    <circle cx="12" cy="13" r="3.5" />
  </svg>
)

/** The snapshots' emblem. Its class gives it its size. */
export const SnapshotCamera = ({ className }: { className?: string }) => (
  <span className={className} style={{ display: 'grid' }}>
    <Picture source="assets/circle/snapshot/snapshot_camera.png" width="100%" instead={outline} />
  </span>
)
