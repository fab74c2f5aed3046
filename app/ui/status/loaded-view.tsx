import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { Loaded } from '../../core/loaded.ts'
import { TapToRetry } from './load-failure.tsx'
import { QvPageLoading } from './page-loading.tsx'

interface Props<T> {
  load: Loaded<T>
  /** In place of the usual views while the first load runs, and after it failed. */
  waiting?: ReactNode
  failed?: ReactNode
  children: (value: T) => ReactNode
}

/** What has loaded, or why there is nothing yet. Its owner starts the load. */
export const LoadedView = observer(function LoadedView<T>(props: Props<T>) {
  const {
    load,
    waiting = <QvPageLoading />,
    failed = <TapToRetry onRetry={load.refresh} />,
    children,
  } = props
  if (load.value !== undefined) return children(load.value)
  return load.failure ? failed : waiting
})
