import { Marks } from '../marks/marks.ts'
import { ArticlesApproveRepository } from './approve-repository.ts'

/** The user's likes of the newsroom's articles, videos and VR items. */
export const articleLikes = new Marks<{ id: string }>({
  idOf: ({ id }) => id.trim(),
  send: ({ id }, on) => ArticlesApproveRepository.toggle({ id, liked: !on }),
  ask: ({ id }) => ArticlesApproveRepository.checkLiked(id),
})
