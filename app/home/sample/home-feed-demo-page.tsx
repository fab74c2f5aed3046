import { observer } from 'mobx-react-lite'
import { QvDate } from '../../core/formats/date.ts'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { argumentMap, argumentText } from '../../core/navigator/route.ts'
import { Page } from '../../ui/page.tsx'
import { QvThumb } from '../../ui/thumb.tsx'
import css from './home-feed-demo-page.module.css'
import { HomeFeedMock } from './home-feed-mock.ts'

/** A sample article: what its list knows of it is all there is. */
export const HomeFeedDemoPage = observer(function HomeFeedDemoPage() {
  const given = argumentMap(useLayer().arguments)
  const known = HomeFeedMock.sportsArticleById(argumentText(given, 'id'))
  const title = known?.title ?? argumentText(given, 'title')
  const source = known?.source ?? argumentText(given, 'source')
  const time = known ? QvDate.friendlyTime(known.time) : argumentText(given, 'time')
  const image = known?.cover ?? argumentText(given, 'image')
  return (
    <Page title="详情" background="#f6f8fb">
      <article className={css.article}>
        {image && <QvThumb className={css.picture} source={image} radius={12} />}
        <h2>{title}</h2>
        <small>{[source, time].filter(Boolean).join('  ')}</small>
        <p>{argumentText(given, 'summary', '本地演示内容。')}</p>
      </article>
    </Page>
  )
})
