/*
 * Shows one section's articles under the name that its opener passed along. The list reads through
 * `SectionArticleQuery`, the query in which the topic's page has already remembered a first page,
 * so that page can show without a new request.
 */
import { useEffect } from 'react'
import { useArguments } from '../../core/navigator/navigator-view.tsx'
import { useController } from '../../core/registry.ts'
import { fieldText } from '../../core/server/fields.ts'
import { Page } from '../../ui/page/page.tsx'
import { homeChannelIdOk } from '../channels/channel-map.ts'
import { ChannelArticles } from '../feed/channel-articles.ts'
import { PlainArticleList } from '../feed/plain-article-list.tsx'
import { ArticleSkeleton } from './article-skeleton.tsx'
import type { TopicSectionArguments } from './open-topics.ts'
import { SectionArticleQuery } from './topic-detail-query.ts'

/** All articles of one section of a topic. */
export function HomeTopicSectionPage() {
  const { sectionId, name } = useArguments<TopicSectionArguments>()
  const id = fieldText(sectionId)
  const articles = useController(() => sectionArticles(id))
  // A list that already carries a failure isn't loaded from here. `void` keeps the result from
  // React, which would take a returned value for a cleanup function.
  useEffect(() => void (articles.failure || articles.ensureLoaded()), [articles])
  return (
    <Page title={name} background="#fff">
      <PlainArticleList list={articles} waiting={<ArticleSkeleton />} onRefresh={articles.refresh} />
    </Page>
  )
}

function sectionArticles(id: string) {
  const articles = new ChannelArticles(id, '', { query: SectionArticleQuery, quiet: true })
  if (!homeChannelIdOk(id)) articles.error = new Error('The section has no id')
  return articles
}
