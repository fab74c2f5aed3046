import {
  publishTimeToEpochMs,
  qtArticleTypeReportValue,
  type TrackedArticle,
} from '../../content/analytics/tracked-article.ts'
import { articleIdOf, type HomeVideoClip } from './home-video-clip.ts'

/** A clip as the usage reports describe it. */
export const trackedClip = (clip: HomeVideoClip): TrackedArticle => ({
  article_id: articleIdOf(clip),
  article_name: clip.title,
  article_type: qtArticleTypeReportValue('3'),
  originality: clip.isOriginal ? '是' : '否',
  current_create_date: publishTimeToEpochMs(clip.dateText) || publishTimeToEpochMs(clip.timeText),
  article_author: clip.author,
  special_topic_name: '',
})
