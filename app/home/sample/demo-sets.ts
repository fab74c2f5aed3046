/*
 * Makes five themed sets of four fixed stories, and finds one article by its id. A set builds new
 * article objects whenever it is asked but keeps one time for them all, so ids and times stay the
 * same from call to call.
 */
import { QvDate } from '../../core/formats/date.ts'
import { sampleArticle } from './sample-article.ts'

/**
 * The topic becomes part of the article's id, as in 'sports_article_cycling', so it must be unique
 * within its set. The picture is a file name inside the set's folder.
 */
type Story = [topic: string, picture: string, title: string]

/** Four articles of a themed channel, fifty minutes old when they are first asked for. */
function demoSet(channel: string, source: string, folder: string, stories: Story[]) {
  // Filled by `??=` at the first call and kept from then on, so the articles grow older while the
  // app runs instead of staying at fifty minutes (3,000,000 ms).
  let time: string | undefined
  const articles = () =>
    stories.map(([topic, picture, title]) =>
      sampleArticle({
        id: `${channel}_article_${topic}`,
        title,
        cover: `assets/home_redesign/${channel}/${folder}/${picture}`,
        source,
        time: (time ??= QvDate.serverTime(new Date(Date.now() - 3_000_000))),
        viewCount: 12_010,
      }),
    )
  // Searches newly built articles, so the result is equal to a listed one but not the same object.
  // An unknown id gives undefined.
  return { articles, articleById: (id: string) => articles().find((article) => article.id === id) }
}

/**
 * The first and third arguments form the picture's path, here
 * 'assets/home_redesign/sports/articles/cycling.jpg'.
 */
const HomeSportsMock = demoSet('sports', '潮汐体育', 'articles', [
  ['cycling', 'cycling.jpg', '环岛骑行：两百公里的风'],
  ['surfing', 'surfing.jpg', '冲浪少年的第一道管浪'],
  ['fitness', 'fitness.jpg', '清晨六点的健身队'],
  ['sailing', 'sailing.jpg', '帆船赛：风停了怎么办'],
])

const HomePoliticsMock = demoSet('politics', '潮汐法治新闻部', 'images', [
  ['law', 'law_court.jpg', '模拟法庭进校园，法治课有了“小法官”'],
  ['safety', 'safety_portrait.jpg', '“退款客服”来电别轻信，反诈民警教你三招'],
  ['mediation', 'mediation_oldtown.jpg', '一杯茶的工夫，调解员说和了两家人的院墙'],
  ['service', 'banner_skyline.jpg', '公共法律服务站开到社区，咨询不用再进城'],
])

const HomeEducationMock = demoSet('education', 'Tidewell', 'images', [
  ['science', 'science_lab.jpg', '科学课搬进实验室，小学生自己测海水盐度'],
  ['space', 'space_lighthouse.jpg', '航天科普夜：在海边等一颗卫星飞过'],
  ['nature', 'nature_forest.jpg', '雨林研学第一课，先学会安静地听'],
  ['reading', 'reading_library.jpg', '全岛中小学图书馆周末开放，借书不限册'],
])

const HomeLivelihoodMock = demoSet('livelihood', '潮汐民生新闻部', 'images', [
  ['jobs', 'jobs_nightmarket.png', '招聘会开进夜市，三千个岗位边逛边选'],
  ['medical', 'medical_clinic.png', '专家每周下社区，家门口也能看上专科'],
  ['canteen', 'canteen_food.png', '社区食堂添了晚餐，老人十元吃上三个菜'],
  ['housing', 'housing_homes.png', '老旧小区改造过半，四百栋楼装上电梯'],
])

const HomePortMock = demoSet('port', 'Tavrin港', 'images', [
  ['policy', 'policy_harbour.png', '自贸港新政落地，“零关税”清单再扩容'],
  ['trade', 'trade_ship.png', '前三季度货物贸易增长两成，新航线通达五国'],
  ['park', 'park_windfarm.png', '产业园迎来百家新企业，清洁能源成主角'],
  ['customs', 'customs_bridge.png', '通关再提速，一箱水果从靠岸到上架只要六小时'],
])

export const demoSets = [
  HomeSportsMock,
  HomePoliticsMock,
  HomeEducationMock,
  HomeLivelihoodMock,
  HomePortMock,
]

/**
 * Asks all five sets before taking the first match, so one lookup also fixes the time of any set
 * not used yet. Ids begin with their channel and can't clash between sets.
 */
export const demoArticleById = (id: string) =>
  demoSets.map((set) => set.articleById(id)).find((article) => article)
