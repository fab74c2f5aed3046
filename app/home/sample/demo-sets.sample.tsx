import { QvArticleItem } from '../../ui/article/article-item.tsx'
import { demoSets } from './demo-sets.ts'
import { openDemoArticle } from './open-demo-article.ts'

/** Each opens its page by its id alone. */
export const Articles = () =>
  demoSets
    .flatMap((set) => set.articles())
    .map(({ id, raw }) => (
      <QvArticleItem key={id} item={raw} showDivider onTap={() => openDemoArticle({ id })} />
    ))
