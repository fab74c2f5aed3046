import { observer } from 'mobx-react-lite'
import { ArticleTextTranslator } from '../../content/translation/article-text-translator.ts'
import { AppLanguage, text } from '../../core/language.ts'
import { PagedList } from '../../core/paged-list.ts'
import { useController } from '../../core/registry.ts'
import { pause } from '../../phone/waiting.ts'
import { PagedListView } from '../../ui/refresh-list/paged-list-view.tsx'
import { usePageBecameActive } from '../../ui/tabs/tabs-page-scope.ts'
import { SnapshotFeedPostCard } from '../posts/card/post-card.tsx'
import type { CirclePost } from '../posts/circle-post.ts'
import { tavrinFeedListBottom, toastLoadFailure } from '../posts/post-list.ts'
import { TavrinRepository } from '../posts/tavrin-repository.ts'
import { TavrinMoreLink, TavrinSectionTitle } from '../section-title.tsx'
import type { TavrinPageProps } from '../tavrin-categories.ts'
import css from './feed.module.css'
import { interactionActivities } from './interaction-activities.ts'
import { InteractionSection } from './interaction-section.tsx'

/** The first page of the community tab: the plaza, and below it the posts of all circles. */
export const TavrinCategoryPage = observer(function TavrinCategoryPage({ showCategory }: TavrinPageProps) {
  const posts = useController(() => new PagedList({ fetch: fetchTranslated, onKeptRows: toastLoadFailure }))
  usePageBecameActive(() => void posts.ensureLoaded())
  const header = (
    <>
      <InteractionSection />
      <div className={css.title}>
        <TavrinSectionTitle
          title={text('圈友动态', 'Circle Posts')}
          trailing={<TavrinMoreLink onTap={() => showCategory('interest')} />}
        />
      </div>
    </>
  )
  return (
    <PagedListView
      list={posts}
      storageKey="tavrin_recommend"
      header={header}
      loadMoreDistance={120}
      empty={<p className={css.empty}>「推荐动态」暂无动态</p>}
      insets={`0 0 ${tavrinFeedListBottom}`}
    >
      {(post) => (
        <div className={css.post}>
          <SnapshotFeedPostCard post={post} />
        </div>
      )}
    </PagedListView>
  )
})

/** A translator that hangs doesn't hold the posts back for longer; the cards take its late answers. */
const longestWarmUp = 3000

async function fetchTranslated(page: number) {
  const found = await TavrinRepository.fetchPosts('recommend', page)
  if (AppLanguage.locale === 'en') await Promise.race([warm(found.items), pause(longestWarmUp)])
  return found
}

const warm = (posts: CirclePost[]) =>
  ArticleTextTranslator.instance.warm([
    ...interactionActivities.flatMap(({ title, subtitle, buttonText }) => [title, subtitle, buttonText]),
    ...posts.flatMap(({ topicTitle = '', content }) => [topicTitle, content]),
  ])
