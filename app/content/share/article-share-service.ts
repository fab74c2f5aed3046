/*
 * Carries out a share and reduces its outcome to a result word that callers can show. Links and
 * posters take the same path: check the input, look up the channel, then use the phone's own share
 * sheet if there is one, else send() to the social app. Saving a poster and copying a link need no
 * channel. Links are filtered by publicShareUrl here too, whatever the caller did before.
 */
import { saveDownload } from '../../phone/downloads.ts'
import { SocialApps, SystemShare, type SocialApp, type SocialMessage } from '../../phone/social-apps.ts'
import { sharePlainText } from './share-data.ts'
import { publicShareUrl } from './share-link.ts'
import { ShareThumb } from './share-thumb.ts'
import { QqBootstrap, WechatBootstrap, WeiboBootstrap } from './social-bootstraps.ts'

export type ArticleShareChannelAction = 'wechat' | 'moments' | 'qq' | 'weibo' | 'poster' | 'saveImage'
export type ArticleShareResult =
  | 'success'
  | 'dismissed'
  | 'failed'
  | 'unavailable'
  | 'noLink'
  | 'notInstalled'

export interface SharedLink {
  link: string
  title: string
  summary: string
  cover: string
}

interface Channel {
  app: SocialApp
  scene?: SocialMessage['scene']
}

/**
 * Partial because poster and saveImage name no app; asked to share by either, the service answers
 * "unavailable".
 */
const channels: Partial<Record<ArticleShareChannelAction, Channel>> = {
  wechat: { app: 'wechat', scene: 'chat' },
  moments: { app: 'wechat', scene: 'timeline' },
  qq: { app: 'qq', scene: 'chat' },
  weibo: { app: 'weibo' },
}

/**
 * Keyed by app, not by channel, so wechat and moments pass the same checks and differ only in
 * their scene.
 */
const gates = {
  wechat: { register: WechatBootstrap.ensureRegistered, isInstalled: WechatBootstrap.isWeChatInstalled },
  qq: { register: QqBootstrap.ensureRegistered, isInstalled: QqBootstrap.isQQInstalled },
  weibo: { register: WeiboBootstrap.ensureRegistered, isInstalled: WeiboBootstrap.isWeiboInstalled },
}

/**
 * Sends links and posters out of the app; every failure is a result. Where the phone has a share sheet of its own,
 * every channel opens that, with nothing awaited before. A share whose `signal` ends before it went out stays here.
 */
export const ArticleShareService = {
  async shareLink(
    action: ArticleShareChannelAction,
    shared: SharedLink,
    signal?: AbortSignal,
  ): Promise<ArticleShareResult> {
    const link = publicShareUrl(shared.link)
    const channel = channels[action]
    if (!link) return 'noLink'
    if (!channel) return 'unavailable'
    const [title, summary] = [sharePlainText(shared.title), sharePlainText(shared.summary)]
    // Browsers open a share sheet only in answer to a recent tap, so an await above this line
    // could cost the permission to show it.
    if (SystemShare.exists) return SystemShare.share({ title, text: summary, url: link })
    // The filtered link and the plain texts come after the spread and so replace the raw ones; the
    // cover passes through as it was given.
    return send(channel, () => linkMessage(channel.app, { ...shared, link, title, summary }), signal)
  },

  async sharePosterImage(
    png: Blob,
    action: ArticleShareChannelAction,
    signal?: AbortSignal,
  ): Promise<ArticleShareResult> {
    const channel = channels[action]
    if (!png.size) return 'failed'
    if (!channel) return 'unavailable'
    if (SystemShare.exists) return SystemShare.share({ files: [posterFile(png)] })
    return send(channel, async () => ({ image: png }), signal)
  },

  /** A browser has no gallery: the poster becomes a download, which the phone's gallery lists. */
  async savePosterToGallery(png: Blob): Promise<ArticleShareResult> {
    if (!png.size) return 'failed'
    saveDownload(posterFile(png))
    return 'success'
  },

  // toBlob hands over null when it cannot encode, and throws for a canvas tainted by a foreign
  // picture. The throw rejects the promise, so both cases end as undefined.
  capturePoster: (poster: HTMLCanvasElement) =>
    new Promise<Blob | null>((done) => poster.toBlob(done, 'image/png')).then(
      (png) => png ?? undefined,
      () => undefined,
    ),

  async copyLink(link: string): Promise<'success' | 'failed' | 'noLink'> {
    if (!publicShareUrl(link)) return 'noLink'
    return (await ContentShareService.copyLink(link)) ? 'success' : 'failed'
  },
}

const ContentShareService = {
  async copyLink(link: string): Promise<boolean> {
    const shared = publicShareUrl(link)
    if (!shared) return false
    try {
      // Rejects when the browser denies access to the clipboard, which becomes false and then
      // "failed".
      await navigator.clipboard.writeText(shared)
      return true
    } catch {
      return false
    }
  },
}

const posterFile = (png: Blob) => new File([png], `tdwl_poster_${Date.now()}.png`, { type: 'image/png' })

/** The message is only made, and its thumbnail fetched, for an app that is there to take it. */
async function send(
  { app, scene }: Channel,
  compose: () => Promise<SocialMessage>,
  signal?: AbortSignal,
): Promise<ArticleShareResult> {
  if (!(await gates[app].register())) return 'unavailable'
  if (!(await gates[app].isInstalled())) return 'notInstalled'
  try {
    const message = await compose()
    // Composing may have waited for a thumbnail, and the sheet may have closed meanwhile. This is
    // the last point at which the signal can hold the message back.
    if (signal?.aborted) return 'dismissed'
    return (await SocialApps.share(app, { ...message, scene })) ? 'success' : 'failed'
  } catch {
    return 'failed'
  }
}

async function linkMessage(app: SocialApp, { link: url, title, summary, cover }: SharedLink) {
  // Each app takes its thumbnail in another form, bytes here and a cached file for qq. An empty
  // summary is replaced by the title.
  if (app === 'wechat')
    return { url, title, description: summary || title, thumbnail: await ShareThumb.loadBytes(cover) }
  if (app === 'qq')
    return { url, title: title || '分享', description: summary, thumbnail: await ShareThumb.cacheFile(cover) }
  // Weibo gets a single text. With title and summary both "A" it reads "A" and the link on two
  // lines, since a repeated summary and empty parts are dropped.
  return { text: [title, summary === title ? '' : summary, url].filter((line) => line).join('\n') }
}
