import { useEffect, useState } from 'react'
import type { PagedList } from '../../core/paged-list.ts'
import { PerSignIn } from '../../core/per-sign-in.ts'

/** An observer's list of the signed-in user's rows. When the session ends under the page, an empty one takes over. */
export function useOwnList<Row>(make: () => PagedList<Row>) {
  const [lists] = useState(() => new PerSignIn(make))
  const list = lists.current
  useEffect(() => () => list.onClose(), [list])
  return list
}
