import { success, type Studio } from './studio.ts'

/** The remote configuration: every feature adds the keys that it reads. */
export const configuration: Record<string, unknown> = {
  enable_grayscale: 'false',
  home_root_catid: '100',
  privacy_policy_url: '/pages/privacy',
  user_agreement_url: '/pages/agreement',
}

export function configurationRoutes(studio: Studio) {
  studio.get('/vrk-web/app-config/apiConfig', () => success({ result: configuration }))
}
