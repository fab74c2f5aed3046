import { request } from './network.ts'
import { besideStudio } from './studio.ts'

export type SocialApp = 'wechat' | 'qq' | 'weibo'

export interface SocialRegistration {
  /** The app id, or Weibo's app key. */
  id: string
  universalLink?: string
  redirectUrl?: string
  scope?: string[]
}

export type SocialMessage = { scene?: 'chat' | 'timeline' } & (
  | { url: string; title: string; description?: string; thumbnail?: Blob }
  | { text: string }
  | { image: Blob }
)

/**
 * The SDKs of WeChat, QQ and Weibo. A web page has none of them, so the studio plays the apps; beside any other
 * server they aren't installed. Every operation answers whether the app agreed, and fails when it can't be asked.
 */
export const SocialApps = {
  declarePrivacyGranted: (app: SocialApp) => ask(app, 'privacy', { granted: true }),
  register: async (app: SocialApp, registration: SocialRegistration) =>
    !besideStudio() || ask(app, 'register', registration),
  isInstalled: (app: SocialApp) => ask(app, 'installed', { app }),
  share: (app: SocialApp, message: SocialMessage) => ask(app, 'share', message),
  openMiniProgram: (program: { userName: string; path?: string; type: 'release' }) =>
    ask('wechat', 'mini-program', program),
}

async function ask(app: SocialApp, operation: string, fields: object): Promise<boolean> {
  if (!besideStudio()) return false
  const body = new FormData()
  for (const [name, value] of Object.entries(fields))
    if (value) body.set(name, value instanceof Blob ? value : String(value))
  const answer = await request({ method: 'POST', url: `/studio/social/${app}/${operation}`, body })
  return JSON.parse(await answer.text()).ok === true
}

/** The phone's own share sheet, in which the user picks the app. It opens only shortly after a tap. */
export const SystemShare = {
  get exists() {
    return typeof navigator.share === 'function'
  },

  async share(data: ShareData): Promise<'success' | 'dismissed' | 'failed' | 'unavailable'> {
    if (data.files && !navigator.canShare?.(data)) return 'unavailable'
    try {
      await navigator.share(data)
      return 'success'
    } catch (error) {
      return error instanceof DOMException && error.name === 'AbortError' ? 'dismissed' : 'failed'
    }
  },
}
