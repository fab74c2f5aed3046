import { currentUid } from '../../../account/local-session.ts'
import { MineRepository } from '../../../account/mine-repository.ts'
import { firstCharacters } from '../../../core/formats/characters.ts'
import { QvImage } from '../../../core/image.ts'
import { ApiFailure } from '../../../core/server/failures.ts'
import { firstText, isFields, type Fields } from '../../../core/server/fields.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { sendOnce } from '../../../core/server/send-once.ts'
import { QvToken } from '../../../core/server/token.ts'
import { Files } from '../../../phone/files.ts'
import {
  parseSnapshotAttachJson,
  writeAttachJson,
  type CircleImageInfo,
  type CircleVideoInfo,
} from '../attachments.ts'
import { circlePost, postTypes, type CirclePost } from '../circle-post.ts'
import { feedOrder, fetchArticlesFromApi } from './feeds.ts'
import { fetchMineSnapshots, fetchOwnPosts, rememberPublishedMine } from './own-snapshots.ts'
import { PostStore } from './post-store.ts'
import { sampleUsers } from './samples.ts'
import type { UploadedMedia } from './sent-media.ts'

interface NewPost {
  atype: string
  content: string
  /** The circle, for a circle's post. */
  grpId?: string
  images?: CircleImageInfo[]
  topicId?: string
  /** The server knows it by its id; the new post shows it at once. */
  topicTitle?: string
  videos?: CircleVideoInfo[]
}

/** The server wants a title with every post and tip: the beginning of its text. */
export const titleOfContent = (content: string) => firstCharacters(content.trim().replace(/[\r\n]+/g, ''), 60)

/** Answers the new post's id. */
const saveArticle = sendOnce(
  async (data: Record<'title' | 'atype' | 'content' | 'attachJson' | 'grpId', string>) =>
    publishedId(await QvHttp.post('/vrk-web/webuser-selfmedia/saveArticle', { data })),
  async ({ atype, content, attachJson, grpId }, since) => {
    const { images, videoUrl } = parseSnapshotAttachJson(attachJson)
    const media = String([videoUrl, ...images.map(({ url }) => url)])
    const isThis = (post: CirclePost) =>
      post.content === content &&
      String([post.videoUrl, ...post.imageUrls]) === media &&
      post.createdAt >= since
    if (atype !== postTypes.circle) return (await fetchMineSnapshots(1)).posts.find(isThis)?.id
    const own = await fetchOwnPosts(1, undefined, atype).catch(() => undefined)
    const listed = own?.items.find((post) => post.atype === atype && isThis(post))
    if (listed) return listed.id
    // A server may list only snapshots there: other posts are found in their circle, once they show in it.
    const { items } = await fetchArticlesFromApi('interest', 1, { grpId, ...feedOrder('latest') })
    return items.find((post) => post.author.id === currentUid() && isThis(post))?.id
  },
)

/** Answers the post as it was sent. Its id is empty where the server named none. */
export async function publishArticle({ images = [], videos = [], ...written }: NewPost) {
  const [atype, content] = [written.atype.trim(), written.content.trim()]
  if (!atype) throw new Error('atype 为空')
  if (!content && !images.length && !videos.length) throw new Error('content or media required')
  const data = {
    title: titleOfContent(content),
    atype,
    content,
    attachJson: writeAttachJson(images, videos),
    originalStatus: '1',
    isLocal: '0',
    grpId: written.grpId?.trim() ?? '',
    topicId: written.topicId?.trim() ?? '',
  }
  const post = PostStore.remember(
    circlePost({
      id: await saveArticle(data),
      categoryId: atype === postTypes.circle ? 'interest' : 'snapshot',
      author: writer(),
      title: data.title,
      content,
      imageUrls: images.map(({ url }) => url),
      images: [...images],
      topicId: data.topicId || undefined,
      topicTitle: written.topicTitle,
      atype,
      videoUrl: videos[0]?.url,
      videoCover: videos[0]?.poster,
    }),
  )
  if (post.id && atype !== postTypes.circle) rememberPublishedMine(post)
  return post
}

/** The signed-in user, as their posts show them. */
function writer() {
  const told = MineRepository.cachedUserField
  const name = told('nick') ?? told('uname') ?? sampleUsers.u_me.name
  return { ...sampleUsers.u_me, name, avatar: told('headimgurl') ?? sampleUsers.u_me.avatar }
}

/** The id that the server gave to what was saved, wherever its answer holds it. */
export function publishedId(answer: Fields) {
  const idsIn = ({ id, miId, articleId }: Fields) => [id, miId, articleId]
  const inner = answer.result ?? answer.data
  const candidates = [...idsIn(answer), ...(isFields(inner) ? idsIn(inner) : [inner])]
  return firstText(candidates.filter((value) => typeof value !== 'boolean'))
}

/** Sends one of the phone's files. A large picture goes as a smaller copy, where one can be made. */
export async function uploadPublishMedia(
  path: string,
  { isVideo = false, cancelToken }: { isVideo?: boolean; cancelToken?: AbortSignal } = {},
): Promise<UploadedMedia> {
  if (!QvToken.getToken()) throw new ApiFailure('请先登录')
  const picture = isVideo ? undefined : await QvImage.compressLocalForUpload(path).catch(() => undefined)
  try {
    const { url, result } = await QvHttp.upload(picture?.path ?? path, { cancelToken })
    const address = firstText([url, isFields(result) ? result.url : typeof result === 'string' ? result : ''])
    if (!address) throw new ApiFailure('上传失败，请重试')
    return { url: address, width: picture?.width, height: picture?.height }
  } finally {
    if (picture && picture.path !== path) await Files.remove(picture.path).catch(() => {})
  }
}
