import { restorePayloadSession } from '../assistant/plug-in.ts'
import { AppExitRuntime } from '../core/exit/app-exit-runtime.ts'
import { QvGrayscale } from '../core/screen/grayscale.ts'
import { QvHttp } from '../core/server/http.ts'
import { AppLanguage } from '../core/language.ts'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { AppRuntimeConfig } from '../core/server/runtime-config.ts'
import { initLocalStorage, runStartupStep } from '../core/launch/startup-step.ts'
import { StartupLaunchStore } from '../core/launch/startup-launch-store.ts'
import { HomeEditionController } from '../core/home-edition.ts'
import { applyImmersiveEdgeToEdge, preferPortrait } from '../phone/system-ui.ts'

/** Makes everything ready that the pages rely on, one step after the other. Never fails. */
export async function prepare() {
  await runStartupStep('preferred orientation', preferPortrait)
  await runStartupStep('edge-to-edge system UI', applyImmersiveEdgeToEdge)
  await initLocalStorage()
  // Nobody waits for its code: a question can do without.
  void runStartupStep('qa payload session', restorePayloadSession)
  await runStartupStep('clear explicit exit', AppExitRuntime.noteUiOpened)
  QvNavigator.mainTabIndex = 0
  await runStartupStep('grayscale preference', () => QvGrayscale.loadFromStorage())
  await runStartupStep('language preference', () => AppLanguage.attach())
  await runStartupStep('home edition', () => HomeEditionController.load())
  await runStartupStep('HTTP client', () => QvHttp.init())
  await runStartupStep('app config', () => AppRuntimeConfig.ensure('初始化'), 8000)
  // Before the consent no social app may hear of us. Nobody waits: whoever needs one registers then.
  if (StartupLaunchStore.isPrivacyAgreed) void registerSocialApps()
}

async function registerSocialApps() {
  const sdks = () => import('../content/share/social-bootstraps.ts')
  await runStartupStep('wechat sdk', async () => (await sdks()).WechatBootstrap.ensureRegistered())
  await runStartupStep('qq sdk', async () => (await sdks()).QqBootstrap.ensureRegistered())
  await runStartupStep('weibo sdk', async () => (await sdks()).WeiboBootstrap.ensureRegistered())
}
