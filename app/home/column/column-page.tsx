import { observer } from 'mobx-react-lite'
import { useContext, useEffect } from 'react'
import type { ColumnArguments } from '../../content/open-column.ts'
import typography from '../../core/screen/typography.module.css'
import { useArguments } from '../../core/navigator/navigator-view.tsx'
import { useController } from '../../core/registry.ts'
import { ArticleWording } from '../../ui/article/article-wording.ts'
import { QvPageLoadingMark } from '../../ui/page-loading.tsx'
import { Page } from '../../ui/page.tsx'
import { homeChannelIdOk } from '../channels/channel-map.ts'
import { englishWording } from '../edition/english-wording.ts'
import { editionText, HomeEditionController } from '../../core/home-edition.ts'
import { ChannelArticles } from '../feed/channel-articles.ts'
import { ChannelArticleList } from './article-list.tsx'
import css from './column-page.module.css'

/** One column of a channel, opened from the channel's page. */
export const HomeColumnPage = observer(function HomeColumnPage() {
  const { id = '', name, miSubIdRoute: route = '' } = useArguments<ColumnArguments>()
  const wording = useContext(ArticleWording)
  return (
    <Page title={name} titleClass={typography.pageTitle} background="#f6f8fb">
      {route || homeChannelIdOk(id) ? (
        <ArticleWording value={HomeEditionController.edition === 'en' ? englishWording : wording}>
          <HomeChannelColumnBody id={id} route={route} />
        </ArticleWording>
      ) : (
        <p className={css.status}>{editionText('暂无内容', 'Nothing here yet')}</p>
      )}
    </Page>
  )
})

/** The articles of a column. */
const HomeChannelColumnBody = observer(function HomeChannelColumnBody(props: { id: string; route: string }) {
  const { id, route } = props
  const articles = useController(() => new ChannelArticles(id, route))
  useEffect(() => void articles.ensureLoaded(), [articles])

  if (articles.items) {
    return <ChannelArticleList articles={articles} storageKey={`home_column_${id}`} />
  }
  return (
    <div className={css.status}>
      {articles.failure ? (
        <button onClick={articles.refresh}>
          {editionText('加载失败，点击重试', "Couldn't load. Tap to try again")}
        </button>
      ) : (
        <QvPageLoadingMark />
      )}
    </div>
  )
})
