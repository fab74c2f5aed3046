/** The figure under the heart. */
export function formatVrLikeCount(count: number | undefined) {
  if (count === undefined) return '—'
  if (count < 10_000) return String(Math.max(count, 0))
  return `${Number((count / 10_000).toFixed(count < 1_000_000 ? 1 : 0))}万`
}
