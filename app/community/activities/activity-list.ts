import { useEffect } from 'react'
import type { PagedList } from '../../core/paged-list.ts'
import { useController } from '../../core/registry.ts'
import { TavrinPoints } from './points.ts'

/** A server's activities below the user's points, which are asked for again after each `visit` to another page. */
export function useActivityList<Row>(create: () => PagedList<Row>) {
  const list = useController(create)
  useEffect(() => {
    void TavrinPoints.refreshOnEnter()
    void list.ensureLoaded()
  }, [list])

  const visit = async (open: () => Promise<unknown>) => {
    await open()
    await TavrinPoints.refreshOnEnter()
  }
  return { list, visit }
}
