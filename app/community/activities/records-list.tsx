import { observer } from 'mobx-react-lite'
import { useEffect, type ComponentProps, type ReactNode } from 'react'
import { useClosingWithUser } from '../../account/whose-page.ts'
import { LoginGuard } from '../../account/login-guard.ts'
import { text } from '../../core/language.ts'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { PagedList, type ListPage } from '../../core/paged-list.ts'
import { useController } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { LoadFailure } from '../../ui/status/load-failure.tsx'
import { QvPageLoading } from '../../ui/status/page-loading.tsx'
import { Page } from '../../ui/page/page.tsx'
import { PagedListView } from '../../ui/refresh-list/paged-list-view.tsx'
import css from './records-list.module.css'

export const refreshFailedText = () => text('刷新失败，请稍后重试', "Couldn't refresh. Try again")

const toastFailure = () => QvToast.show(refreshFailedText())

type Source = 'tavrin-quiz' | 'tavrin-survey' | 'tavrin-vote'

/** Begins once a user is signed in. The page closes, with the result `refused`, for one who won't, and at a sign-out. */
export function useSignedIn(source: Source, begin: () => unknown, refused?: unknown) {
  const layer = useLayer()
  useClosingWithUser()
  useEffect(() => {
    void LoginGuard.ensureLoggedIn(source).then((signedIn) => {
      if (!signedIn) QvNavigator.close(layer, refused)
      else if (!layer.leaving) begin()
    })
  }, [layer])
}

/** The user's own records of an activity, page by page, behind the sign-in. */
export function useRecords<Row extends { id: string }>(
  source: Source,
  pageOf: (page: number) => Promise<ListPage<Row>>,
  refused?: unknown,
) {
  const fetch = (page: number) =>
    pageOf(page).catch((error: unknown) => {
      if (page > 1) toastFailure()
      throw error
    })
  const list = useController(() => new PagedList<Row>({ fetch, onKeptRows: toastFailure }))
  useSignedIn(source, list.refresh, refused)
  return list
}

/** The frame of the pages that show them. */
export const RecordsPage = (props: ComponentProps<typeof Page>) => (
  <Page titleClass={css.title} height={48} background="#f6f8fb" backgroundColor="transparent" {...props} />
)

interface Props<Row> extends Omit<ComponentProps<typeof PagedListView<Row, void>>, 'empty'> {
  /** Fills the page where there is no record. */
  empty: ReactNode
}

/** Such records in all their states. */
export const RecordsList = observer(function RecordsList<Row>({ empty, ...props }: Props<Row>) {
  const { list } = props
  if (list.items?.length === 0) return empty
  return (
    <PagedListView
      loadMoreDistance={240}
      noMore={false}
      waiting={<QvPageLoading />}
      failed={<LoadFailure onRetry={list.refresh} />}
      {...props}
    />
  )
})
