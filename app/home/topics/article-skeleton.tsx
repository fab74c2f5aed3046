import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import css from './article-skeleton.module.css'

/** Two grey rows where articles are on their way. */
export const ArticleSkeleton = observer(function ArticleSkeleton() {
  return (
    <div className={css.skeleton} role="status" aria-label={text('加载中', 'Loading')}>
      <i />
      <b />
      <i />
      <b />
    </div>
  )
})
