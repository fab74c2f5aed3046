import { configuration } from './configuration.ts'
import type { Studio } from './studio.ts'

Object.assign(configuration, {
  media_article_detail_h5_url: 'https://www.tidewell.test/selvora/article.html?id=',
  topic_h5_url: 'https://www.tidewell.test/topic.html?id=',
  share_default_cover: 'assets/share/default_cover.jpg',
  share_default_poster: 'assets/share/default_poster.jpg',
  share_default_summary: '来自 Tidewell，看见身边的每一次潮起',
  share_use_default_cover: 'false',
  share_use_default_summary: 'false',
  show_share_qq: 'true',
  show_share_weibo: 'true',
  weibo_app_key: '3180527694',
})

/**
 * Plays WeChat, QQ and Weibo. The settings `wechat`, `qq` and `weibo` say how each behaves: "accepts", "refuses",
 * "notInstalled" or "notRegistered". What they were handed can be read: GET /studio/social.
 */
export function socialAppRoutes(studio: Studio) {
  Object.assign(studio.settings, { wechat: 'accepts', qq: 'accepts', weibo: 'accepts' })
  const calls: Record<string, unknown>[] = []

  studio.get('/studio/social', () => calls)
  studio.post('/studio/social/:app/:operation', async ({ params: { app = '', operation }, raw, headers }) => {
    const mood = studio.settings[app]
    if (operation === 'installed') return { ok: mood !== 'notInstalled' }
    calls.push({ app, operation, ...(await readForm(raw, headers['content-type'])) })
    if (calls.length > 100) calls.shift()
    const isSetUp = operation === 'register' || operation === 'privacy'
    return { ok: isSetUp ? mood !== 'notRegistered' : mood === 'accepts' }
  })
}

/** The fields of a form; of a picture only its kind and size. */
async function readForm(raw: Buffer, type = '') {
  const form = await new Response(new Uint8Array(raw), { headers: { 'content-type': type } }).formData()
  const told = (value: string | File) =>
    typeof value === 'string' ? value.replaceAll('\r\n', '\n') : { type: value.type, size: value.size }
  return Object.fromEntries([...form].map(([name, value]) => [name, told(value)]))
}
