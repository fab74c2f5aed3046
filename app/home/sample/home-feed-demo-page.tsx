/*
 * Shows one sample article. An id found in the demo sets decides title, source and time; otherwise
 * the navigation arguments are shown as given.
 */
import { observer } from 'mobx-react-lite'
import { QvDate } from '../../core/formats/date.ts'
import { useArguments } from '../../core/navigator/navigator-view.tsx'
import { Page } from '../../ui/page/page.tsx'
import { QvThumb } from '../../ui/thumb.tsx'
import { demoArticleById } from './demo-sets.ts'
import css from './home-feed-demo-page.module.css'
import type { DemoArticleArguments } from './open-demo-article.ts'

/** A sample article: what its list knows of it is all there is. */
export const HomeFeedDemoPage = observer(function HomeFeedDemoPage() {
  // The defaults replace only undefined: a summary passed as an empty string stays empty.
  const { id = '', summary = '本地演示内容。', ...given } = useArguments<DemoArticleArguments>()
  const known = demoArticleById(id)
  // A known article's time is a server time and is made friendly here, while a given time is shown
  // as it comes. The given image serves only where the known article has no cover.
  const { title, source, time, image } = known
    ? { ...known, time: QvDate.friendlyTime(known.time), image: known.cover ?? given.image }
    : given
  return (
    <Page title="详情" background="#f6f8fb">
      <article className={css.article}>
        {image && <QvThumb className={css.picture} source={image} radius={12} />}
        <h2>{title}</h2>
        <small>{[source, time].filter(Boolean).join('  ')}</small>
        <p>{summary}</p>
      </article>
    </Page>
  )
})
