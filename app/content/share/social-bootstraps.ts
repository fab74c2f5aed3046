/*
 * Registers the app with the WeChat, QQ and Weibo SDKs when they are first needed and says whether
 * each can be used. The three objects gather their credentials from the runtime config, with
 * built-in values for some, and pass them to register, which remembers what was accepted in a map
 * they share. Callers get false for a refusal or a failed registration, never an exception.
 */
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { SocialApps, type SocialApp, type SocialRegistration } from '../../phone/social-apps.ts'

const {
  VITE_WECHAT_APP_ID = 'wx5e27c1d09f6a3e14',
  VITE_QQ_APP_ID = '2093648520',
  VITE_WEIBO_REDIRECT_URL = 'https://www.tidewell.test/oauth2/default.html',
} = import.meta.env

/** The credential with which each SDK has taken us. A refusal is forgotten, so that the next user tries again. */
const registered = new Map<SocialApp, string>()

/**
 * Read at each call, so a config that changes while the app runs takes effect at the next
 * registration.
 */
const setting = (key: string, builtIn = '') => AppRuntimeConfig.get(key) ?? builtIn

async function register(app: SocialApp, registration: SocialRegistration): Promise<boolean> {
  const { id } = registration
  // This rule serves all three apps, although it sits on WechatBootstrap. It ignores blanks at the
  // ends: wx2 with a space after it counts as the registered wx2.
  if (WechatBootstrap.shouldSkipRegisterApi(registered.has(app), registered.get(app) ?? '', id)) return true
  // The old entry goes before the new attempt. If that fails, the app counts as unregistered, and
  // even a return to the former id registers again.
  registered.delete(app)
  // Weibo has no built-in key, so without a configured one it ends here and the SDK isn't called.
  if (!id) return false
  try {
    // QQ has to hear of the consent before it is registered; if this call fails, so does the
    // registration.
    if (app === 'qq') await SocialApps.declarePrivacyGranted(app)
    if (!(await SocialApps.register(app, registration))) return false
    registered.set(app, id)
    return true
  } catch {
    return false
  }
}

/**
 * An SDK that can't answer counts as not installed.
 */
const isInstalled = (app: SocialApp) => SocialApps.isInstalled(app).catch(() => false)

export const WechatBootstrap = {
  resolveAppId: () => setting('wechat_app_id', VITE_WECHAT_APP_ID),
  resolveUniversalLink: () => setting('wechat_universal_link'),

  /** Every SDK is told a credential once; a changed one is told again. */
  shouldSkipRegisterApi: (isRegistered: boolean, registeredId: string, candidate: string) =>
    isRegistered && candidate.trim() !== '' && registeredId.trim() === candidate.trim(),

  ensureRegistered: (): Promise<boolean> =>
    register('wechat', {
      id: WechatBootstrap.resolveAppId(),
      universalLink: WechatBootstrap.resolveUniversalLink(),
    }),

  isWeChatInstalled: () => isInstalled('wechat'),

  /** Whether WeChat took the request. Without a path it opens the program's home page. May fail. */
  async openMiniProgram(path: string, userName: string): Promise<boolean> {
    // The name is checked first, so one without the gh_ prefix doesn't cause a registration.
    if (!userName.trim().startsWith('gh_') || !(await WechatBootstrap.ensureRegistered())) return false
    return SocialApps.openMiniProgram({ userName: userName.trim(), path: path.trim(), type: 'release' })
  },
}

export const QqBootstrap = {
  resolveAppId: () => setting('qq_app_id', VITE_QQ_APP_ID),
  resolveUniversalLink: () => setting('qq_universal_link'),

  ensureRegistered: (): Promise<boolean> =>
    register('qq', { id: QqBootstrap.resolveAppId(), universalLink: QqBootstrap.resolveUniversalLink() }),

  isQQInstalled: () => isInstalled('qq'),
}

export const WeiboBootstrap = {
  resolveAppKey: () => setting('weibo_app_key'),
  resolveRedirectUrl: () => setting('weibo_redirect_url', VITE_WEIBO_REDIRECT_URL),
  resolveUniversalLink: () => setting('weibo_universal_link'),

  ensureRegistered: (): Promise<boolean> =>
    register('weibo', {
      id: WeiboBootstrap.resolveAppKey(),
      redirectUrl: WeiboBootstrap.resolveRedirectUrl(),
      scope: ['all'],
      universalLink: WeiboBootstrap.resolveUniversalLink(),
    }),

  isWeiboInstalled: () => isInstalled('weibo'),
}
