import { expect, inject, test } from 'vitest'

const api = inject('api')
const ask = async (path: string) => (await fetch(`${api}/vrk-web/tv_news/${path}`)).json()

/** All rows of a list, page after page, as the app asks for them. */
async function rows(path: string, pageKey: string, extra = '') {
  const found: any[] = []
  for (let page = 1, last = 1; page <= last; page++) {
    const answer = (await ask(`${path}${path.includes('?') ? '&' : '?'}${pageKey}=${page}${extra}`)).page
    found.push(...answer.list)
    last = answer.totalPage
  }
  return found
}

async function subjectsBelow(id: number): Promise<any[]> {
  const { list } = await ask(`get_subjects2?subType=article&paSubId=${id}`)
  return list.flatMap((subject: any) => [subject, ...(subject.children ?? [])])
}

const blockCodes = [
  'app_index_toutiao',
  'app_banner_index',
  'app_index_kuaixun',
  'app_index_shanka',
  'app_index_jingxuan',
  'APP_LIST_FLASH_CARD_index',
  'app_banner_port',
  'app_banner_en_index',
]

test('every list pages to its end without doubles, by id and by route', async () => {
  for (const { subId, miSubIdRoute } of [...(await subjectsBelow(100)), ...(await subjectsBelow(900))]) {
    const ids = (await rows(`get_articles?subId=${subId}`, 'page', '&limit=10')).map((row) =>
      String(row.miId),
    )
    expect(new Set(ids).size, `doubles in ${subId}`).toBe(ids.length)
    if (!miSubIdRoute) continue
    const routed = await rows(`get_articles?miSubIdRoute=${miSubIdRoute}`, 'page', '&limit=20')
    expect(routed.map((row) => String(row.miId))).toEqual(ids)
  }
})

test('no two stories of the front page came in one minute', async () => {
  const times = (await rows('get_articles?subId=101', 'page')).map(({ pubDate }) => pubDate.slice(0, 16))
  expect(new Set(times).size).toBe(times.length)
})

test('every article that a list or block names opens, and every kind of picture is drawn', async () => {
  const blocks = await Promise.all(blockCodes.map((code) => rows(`get_main_articles/${code}`, 'pageNo')))
  for (const [i, block] of blocks.entries()) expect(block.length, blockCodes[i]).toBeGreaterThan(1)
  const lists = await Promise.all([101, 901].map((id) => rows(`get_articles?subId=${id}`, 'page')))
  const topics = await rows('get_main_articles/app_topic_list', 'pageNo')
  const plates = await rows('get_main_articles/app_index_person', 'pageNo')
  const named = [...blocks, ...lists].flat().filter((row) => row.linkType !== 'live')

  const ids = [...new Set(named.map((row) => Number(row.fkId ?? row.miId)))]
  const details = await Promise.all(ids.map(async (id) => (await ask(`article/${id}`)).mmInfo))
  for (const [i, mmInfo] of details.entries())
    expect(mmInfo?.miContent, `article ${ids[i]}`).toMatch(/<\/p>.*<p/s)

  const ads = await Promise.all(
    ['ad', 'OPEN_SCREEN_AD', 'HOME_POPUP'].map((group) => ask(`getAds?grpSn=${group}`)),
  )
  const everything = JSON.stringify([named, details, topics, plates, ads, await subjectsBelow(100)])
  const kinds = new Map(
    [...everything.matchAll(/\/pictures\/([^/]+)\/[^"\\]+/g)].map((match) => [match[1], match[0]]),
  )
  expect(kinds.size).toBeGreaterThan(50)
  await Promise.all(
    [...kinds.values()].map(async (address) => {
      const picture = await fetch(api + address!.replace(/\.\w+$/, '.svg'))
      expect(picture.headers.get('content-type'), address).toContain('svg')
      expect(await picture.text(), address).not.toMatch(/NaN|undefined/)
    }),
  )
})

test('the words of every section find articles; one section and one topic are empty on purpose', async () => {
  const empty = []
  for (const { fkId, miLtitle } of await rows('get_main_articles/app_topic_list', 'pageNo')) {
    const sections = await subjectsBelow(fkId)
    if (!sections.length) empty.push(miLtitle)
    for (const { subId, subNm } of sections)
      if (!(await rows(`get_articles?subId=${subId}`, 'page')).length) empty.push(subNm)
  }
  expect(empty).toEqual(['征集展映', '环岛帆船赛'])
})
