import { UsageAnalytics, type AnalyticsProperties } from '../../phone/usage-analytics.ts'
import { trackedArticle, trackedTopic, type TrackedArticle } from './tracked-article.ts'
import { isTracking } from './tracking.ts'

const homePage = { current_page_name: '首页', current_page_id: 'home_pg' }
export const articlePage = { current_page_name: '稿件详情页', current_page_id: 'article_details_pg' }

/** A tap on an article in one of the home page's lists. */
export function trackHomeClk(article: TrackedArticle) {
  trackControl('home_clk', article.article_name, { ...homePage, ...article }, 'current_create_date')
}

export const trackHomeClkFromRaw = (raw: Record<string, unknown>) => trackHomeClk(trackedArticle(raw))
export const trackHomeTopicEntryClk = (id: string, name: string) => trackHomeClk(trackedTopic(id, name))

/** A tap on one of the buttons of an article's page. */
export function trackArticleDetailsClk(article: TrackedArticle, button_name: string) {
  const properties = { ...articlePage, ...undated(article), button_name }
  trackControl('article_details_clk', button_name, properties, 'button_name')
}

/** What came of such a tap. */
export function trackArticleDetailsResult(
  article: TrackedArticle,
  result: { button_name: string; button_status: string; share_channel_name?: string },
) {
  const name = 'article_details_result'
  const properties = { ...articlePage, ...undated(article), ...result }
  const complete = completed(name, properties, 'button_name', 'button_status')
  if (complete) UsageAnalytics.event(name, complete)
}

/** A film of an article starts or stops; both are told alike. */
export function trackManuscriptPlay(article: TrackedArticle, page = homePage) {
  const name = 'manuscript_play'
  const complete = completed(name, { ...page, ...article }, 'current_create_date')
  if (complete) UsageAnalytics.event(name, complete)
}

/** What is told of an article's page while it is open; nothing when something needed isn't known. */
export const buildArticleDetailsPageProps = (article: TrackedArticle) =>
  completed(articlePage.current_page_id, { ...articlePage, ...article }, 'current_create_date')

export function trackPageStart(page: string, properties: AnalyticsProperties = {}) {
  if (!isTracking()) return
  UsageAnalytics.pageStart(page)
  if (Object.keys(properties).length) UsageAnalytics.setPageProperties(page, properties)
}

export function trackPageEnd(page: string, properties: AnalyticsProperties) {
  if (!isTracking()) return
  UsageAnalytics.setPageProperties(page, properties)
  UsageAnalytics.pageEnd(page)
}

/** A report without what it must tell is worth nothing and isn't sent. */
export const trackPageSkipMissing = (name: string, missing: string[]) =>
  console.debug(`usage analytics: ${name} without ${missing.join(', ')}`)

/** An empty property isn't told. */
const undated = (article: TrackedArticle) => ({ ...article, current_create_date: '' })

function trackControl(name: string, content: string, properties: AnalyticsProperties, ...required: string[]) {
  const complete = completed(name, properties, ...required)
  if (!complete) return
  const { current_page_id: page = '', current_page_name: title = '' } = complete
  const control = {
    page_name: page,
    page_title: title,
    page_manual_key: page,
    element_type: 'manual',
    element_manual_key: name,
    element_id: name,
    element_content: content,
  }
  UsageAnalytics.controlEvent(name, control, complete)
}

/** The properties that have a value; nothing at all when a required one has none. */
function completed(name: string, properties: AnalyticsProperties, ...required: string[]) {
  if (!isTracking()) return undefined
  const missing = [...required, 'article_id', 'article_name', 'originality'].filter(
    (key) => !properties[key]?.trim(),
  )
  if (missing.length) return void trackPageSkipMissing(name, missing)
  const told = Object.entries(properties).filter(([key, value]) => value.trim() || key === 'article_type')
  return Object.fromEntries(told.map(([key, value]) => [key, value.trim()]))
}
