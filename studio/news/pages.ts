import type { Studio } from '../studio.ts'
import { picture } from './article-record.ts'

interface Page {
  title: string
  scene: string
  /** Lines that end without a full stop are headings. */
  text: string[]
}

const pages: Record<string, Page> = {
  privacy: {
    title: '隐私政策',
    scene: 'lighthouse',
    text: [
      '感谢你使用 Tidewell。这份说明用最短的篇幅告诉你，我们收集什么、为什么收集，以及你可以怎样管理它们。',
      '我们收集的信息',
      '登录时的手机号，用来识别你的账号；设备型号与系统版本，用来排查故障；你主动发布的评论、图片和视频，用来展示给其他读者。',
      '我们不做的事',
      '不读取通讯录，不在后台录音，不把你的个人信息出售给任何人。',
      '位置与相机',
      '只有在你使用天气、随手拍、扫一扫时才会请求权限。拒绝授权不影响阅读新闻、收看直播。',
      '保存与删除',
      '你可以在“我的－设置”中导出数据、撤回授权或注销账号。注销后，个人信息将在十五天内删除。',
      '联系我们',
      '对这份说明有任何疑问，请在“意见反馈”里告诉我们，我们会在三个工作日内答复。',
    ],
  },
  agreement: {
    title: '用户服务协议',
    scene: 'harbour',
    text: [
      '欢迎来到 Tidewell。使用本应用，即表示你同意以下约定。',
      '账号',
      '请妥善保管验证码和密码。发现账号异常时，可以随时联系我们冻结。',
      '内容',
      '你保留自己作品的著作权，并允许我们在本应用内展示它。请尊重事实、尊重他人，不发布违法、侵权或误导公众的信息。',
      '服务',
      '我们会尽力保持直播、点播和资讯服务稳定。遇到台风、检修等情况，可能会短暂中断，并提前公告。',
      '未成年人',
      '未满十四周岁的用户，请在监护人陪同下使用，并可开启青少年模式。',
      '协议的变更',
      '条款更新时，我们会在应用内提示。继续使用即视为同意更新后的内容。',
    ],
  },
}

/** Any other address under /pages: a simple event page, so that no link of an ad or article leads nowhere. */
const event: Page = {
  title: '活动详情',
  scene: 'festival',
  text: [
    '活动正在筹备中，时间、地点和报名方式将在这里公布。',
    '温馨提示',
    '请留意 Tidewell 首页的最新消息，我们海边见。',
  ],
}

function html({ title, scene, text }: Page) {
  const body = text.map((line) => (/[。！？]$/.test(line) ? `<p>${line}</p>` : `<h2>${line}</h2>`)).join('\n')
  return `<!doctype html>
<html lang="zh">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>
  body { margin: 0; color: #2b3440; background: #f6f8fb; font: 16px/1.8 system-ui, 'PingFang SC', 'Noto Sans SC', sans-serif }
  header { height: 168px; background: url(${picture(scene, title.length, 750, 336)}) center/cover }
  main { position: relative; max-width: 640px; margin: -28px auto 0; padding: 24px 20px 48px; border-radius: 20px 20px 0 0; background: #fff }
  h1 { margin: 0 0 12px; font-size: 24px; line-height: 1.4 }
  h2 { margin: 28px 0 4px; font-size: 17px }
  p { margin: 0 }
</style>
<header></header>
<main>
<h1>${title}</h1>
${body}
</main>
</html>`
}

export function pageRoutes(studio: Studio) {
  studio.get('/pages/:name', ({ params, response }) => {
    response.writeHead(200, { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-cache' })
    response.end(html(pages[params.name!] ?? event))
  })
}
