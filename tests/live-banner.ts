import type { Trouble } from '../studio/studio.ts'

/** Has the home page show one banner, "进入直播间", which leads to that live of the studio. */
export function onlyLiveBanner(liveSubjectId: string): Trouble {
  const mmNewCover = '/pictures/sail/banner/750x375.jpg'
  const list = [{ miId: 1, fkId: 1, miLtitle: '进入直播间', linkType: 'live', liveSubjectId, mmNewCover }]
  return {
    path: '/vrk-web/tv_news/get_main_articles/app_banner_index',
    body: JSON.stringify({ code: 200, page: { list } }),
  }
}
