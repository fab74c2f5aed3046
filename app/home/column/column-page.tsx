/*
 * Shows the articles of one column, opened with arguments from the navigator. Both pages read
 * those arguments through useColumn, frame themselves in ColumnFrame and leave loading, refreshing
 * and status to HomeChannelColumnBody. The nesting page also accepts a route in place of a valid
 * id and puts the sub-columns above the articles; the other goes by the id alone.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, type ReactNode } from 'react'
import { QvClickCategory } from '../../content/click.ts'
import type { ColumnArguments } from '../../content/open-column.ts'
import { editionText, HomeEditionController } from '../../core/home-edition.ts'
import { useArguments } from '../../core/navigator/navigator-view.tsx'
import { useController } from '../../core/registry.ts'
import typography from '../../core/screen/typography.module.css'
import { fieldText } from '../../core/server/fields.ts'
import { ArticleLocale } from '../../ui/article/article-locale.ts'
import { ContentEmpty } from '../../ui/status/content-status.tsx'
import { QvPageLoadingMark } from '../../ui/status/page-loading.tsx'
import { RetryNote } from '../../ui/status/page-note.tsx'
import { Page } from '../../ui/page/page.tsx'
import { homeChannelIdOk } from '../channels/channel-map.ts'
import { ChannelArticles } from '../feed/channel-articles.ts'
import { ChannelArticleList } from './article-list.tsx'
import { ChildColumns } from './child-columns.tsx'
import { columnLooks } from './column-looks.ts'
import css from './column-page.module.css'
import { SubColumns } from './sub-columns.ts'

/** Where the child column of every channel opens. Its own sub-columns open in further pages like it. */
export const HomeLivelihoodColumnPage = observer(function HomeLivelihoodColumnPage() {
  // Either a route or a valid id is enough: id '0' with route '103-10303' still loads, while '007'
  // with the route 'null' shows the message.
  const { id, name, route } = useColumn()
  return (
    <ColumnFrame name={name}>
      {route || homeChannelIdOk(id) ? (
        <NestingColumn id={id} route={route} />
      ) : (
        <ContentEmpty>{editionText('栏目参数缺失，无法加载', "This column can't be loaded")}</ContentEmpty>
      )}
    </ColumnFrame>
  )
})

/** A column of the port, politics, education or sports channel by its id alone: only its articles. */
export const HomeColumnPage = observer(function HomeColumnPage() {
  // The id is checked before the body mounts, so ChannelArticles is built here with a valid id
  // only.
  const { id, name } = useColumn()
  return (
    <ColumnFrame name={name}>
      {homeChannelIdOk(id) ? (
        <HomeChannelColumnBody id={id} storageKey={`home_column_${id}`} />
      ) : (
        <ContentEmpty />
      )}
    </ColumnFrame>
  )
})

/**
 * Arguments may come as other types or be absent. After fieldText they are texts, and a route of
 * 'null' counts as none, so callers can test for emptiness alone.
 */
function useColumn() {
  const { id, name, miSubIdRoute } = useArguments<ColumnArguments>()
  return { id: fieldText(id), name: fieldText(name), route: fieldText(miSubIdRoute) }
}

const ColumnFrame = observer(function ColumnFrame({ name, children }: { name: string; children: ReactNode }) {
  const { english } = useArguments<ColumnArguments>()
  // Either the opener's flag or the app's edition is enough to put the articles in English. The
  // flag must be exactly true; a text such as 'true' doesn't count.
  const inEnglish = english === true || HomeEditionController.edition === 'en'
  return (
    <Page title={name} titleClass={typography.pageTitle} background="#f6f8fb">
      <ArticleLocale value={inEnglish ? 'en' : undefined}>{children}</ArticleLocale>
    </Page>
  )
})

/**
 * The storage key prefers the route, so two columns that share an unusable id such as '0' but
 * differ in route keep separate keys. The header is filled from SubColumns, which stays empty when
 * the id can't be asked for.
 */
const NestingColumn = observer(function NestingColumn({ id, route }: { id: string; route: string }) {
  const subColumns = useController(() => new SubColumns(id))
  return (
    <HomeChannelColumnBody
      id={id}
      route={route}
      storageKey={`home_livelihood_column_${route || id}`}
      reloadHeader={() => subColumns.load()}
      header={
        <ChildColumns
          columns={subColumns.items}
          look={columnLooks.livelihood.entry}
          onTap={(column) => QvClickCategory.open({ ...column })}
        />
      }
    />
  )
})

interface BodyProps {
  id: string
  route?: string
  storageKey: string
  header?: ReactNode
  reloadHeader?: () => Promise<void>
}

/** The articles of a column. */
const HomeChannelColumnBody = observer(function HomeChannelColumnBody(props: BodyProps) {
  // What remains in list is storageKey and header, which go on to the article list untouched.
  const { id, route, reloadHeader, ...list } = props
  const articles = useController(() => new ChannelArticles(id, route))
  // The void matters: an effect may return only a cleanup function, and ensureLoaded's result
  // isn't one.
  useEffect(() => void articles.ensureLoaded(), [articles])

  // Articles and header reload side by side, but only the articles' result is returned.
  // SubColumns.load catches its own request errors, so a failing header doesn't make the refresh
  // fail.
  const refresh = async () => (await Promise.all([articles.refresh(), reloadHeader?.()]))[0]
  const { items, failure } = articles
  // A failure takes precedence over the loading mark. An empty array is truthy, so a column that
  // loaded without articles has no status here.
  const status = (failure || !items) && (
    <div className={css.status}>{failure ? <RetryNote onRetry={refresh} /> : <QvPageLoadingMark />}</div>
  )
  return <ChannelArticleList {...list} articles={articles} onRefresh={refresh} status={status} />
})
