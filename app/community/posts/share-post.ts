/*
 * Opens the app's share sheet for a post, with its first picture as the cover.
 */
import { showAppShareSheet } from '../../content/share/share-sheet.tsx'
import { shareTitle, type CirclePost } from './circle-post.ts'
import { resolveSspShareUrl } from './store/reactions.ts'

export const sharePost = (post: CirclePost) =>
  showAppShareSheet(resolveSspShareUrl(post.id), shareTitle(post), { cover: post.imageUrls[0] })
