import { addSubject, latest, newestFirst, type Article, type Subject } from './newsroom.ts'

/** Topics and report collections gather their articles by the words in them. */
interface Collection {
  name: string
  scene: string
  /** What its picture says, beside the name. */
  words?: string
  intro: string
  /** Its own page has no picture. */
  bare?: boolean
  /** Section name and the words that it looks for. */
  sections: Record<string, string>
}

const topicList: Collection[] = [
  {
    name: '海龟回家',
    words: '最难的一百米',
    scene: 'turtle.swimming',
    intro: '从一枚蛋到一片海，志愿者、渔民和科学家陪它们走完最难的一百米。',
    sections: {
      沙滩守护: '海龟|产卵|沙滩',
      海洋课堂: '珊瑚|潜水|海洋馆',
      志愿者手记: '志愿者',
      渔家故事: '渔民|渔船|渔村',
      征集展映: '海龟影像征集',
      海岸新貌: '海岸|红树林|灯塔',
    },
  },
  {
    name: '开渔季',
    words: '六百艘船出海了',
    scene: 'fishing',
    intro: '汽笛一响，六百艘渔船驶向晨雾。跟着船队出海，也跟着头水鲜回到餐桌。',
    sections: { 出海: '渔船|渔汛|渔民|鱼汛', 上岸: '鱼市|海鲜|早市' },
  },
  {
    name: '地铁来了',
    words: '十九分钟到海边',
    scene: 'metro',
    intro: '十六座车站，十九分钟，从老城坐到海边。',
    sections: { 坐地铁: '地铁', 慢行城市: '公交|骑行|步道|轮渡' },
  },
  {
    name: '雾岭咖啡香',
    words: '等了四百天',
    scene: 'coffee',
    intro: '海拔九百米的云雾里，一粒咖啡豆要走四百天。',
    sections: { 山上: '咖啡', 果园里: '芒果|荔枝|菠萝|凤梨|果农|椰子' },
  },
  {
    name: '潮声音乐节',
    words: '海浪负责打节拍',
    scene: 'stage',
    intro: '三天三夜，四个舞台，海浪负责打节拍。',
    sections: { 现场: '音乐节|乐队|演唱', 剧场内外: '话剧|剧场|舞台|排练' },
  },
  {
    name: '台风季安心手册',
    words: '风雨来之前',
    scene: 'storm',
    intro: '风雨来之前，把这些事做好。',
    sections: { 最新预报: '台风|阵雨|暴雨|风力', 安全提醒: '提醒|安全|应急' },
  },
  {
    name: '夜市一条街',
    words: '第二顿晚饭',
    scene: 'nightmarket',
    intro: '灯亮起来，城市才开始吃第二顿晚饭。',
    sections: { 好味道: '夜市|小吃|摊主', 老手艺: '手艺|老店|匠人' },
  },
  {
    name: '椰风联赛',
    words: '街坊们的周末',
    scene: 'stadium',
    intro: '十二支球队，二十二轮，街坊们的周末从哨声开始。',
    sections: { 赛场: '联赛|球队|进球|比赛', 全民运动: '长跑|冲浪|龙舟|帆船|马拉松|骑行' },
  },
  {
    name: '开学第一周',
    words: '课本晚一天发',
    scene: 'school',
    intro: '新书包、新同桌，还有一堂在海边上的课。',
    sections: { 校园: '学校|小学|中学|课堂', 家长关心: '家长|报名|招生' },
  },
  {
    name: '老城新生',
    words: '老邻居搬回来了',
    scene: 'oldtown',
    intro: '骑楼修好了，灯也亮了，老邻居搬回来了。',
    sections: { 街巷: '骑楼|老城|老街', 博物馆里: '博物馆|展览|展厅' },
  },
  {
    name: '风从海上来',
    words: '转一圈，用一天',
    scene: 'windfarm',
    intro: '八十台风机立在浪里，把海风送进千家万户。',
    sections: { 绿色电力: '风机|风电|光伏|充电', 港口与产业: '码头|集装箱|企业' },
  },
  {
    name: '雨林的邻居',
    words: '请小声说话',
    scene: 'forest',
    intro: '长臂猿、犀鸟和护林员，住在同一片林子里。',
    sections: { 林中: '雨林|护林|长臂猿' },
  },
  { name: '环岛帆船赛', words: '下月起航', scene: 'sail', intro: '下月起航，报道正在路上。', sections: {} },
]

const reportList: Collection[] = [
  {
    name: '跟着船长去远方',
    scene: 'ship',
    intro: '船长林望舒的航海日志。',
    sections: { 报道: '船长|渔船|货轮|轮渡|引航|航线|船厂|帆船|邮轮|冷链船|出海|码头' },
  },
  {
    name: '护林员的一年',
    scene: 'forest',
    intro: '雾岭护林站，三个人，九万亩林子。',
    sections: { 报道: '雨林|护林|林子|云豹|巡山' },
  },
  {
    name: '医生在海岛',
    scene: 'clinic',
    intro: '坐船去出诊的岛屿医疗队。',
    bare: true,
    sections: { 报道: '医生|门诊|医院' },
  },
  {
    name: '校长的早操',
    scene: 'school',
    intro: '一所海边小学的日常。',
    sections: { 报道: '小学|校长|课间|操场|老师|校服' },
  },
]

function build(list: Collection[], firstId: number, parent: number): Subject[] {
  return list.map(({ name, scene, words, intro, bare, sections }, i) => {
    const id = firstId + i
    const all = new Set<Article>()
    Object.entries(sections).forEach(([section, words], s) => {
      const found = latest.filter(({ title, paragraphs }) => new RegExp(words).test(title + paragraphs[0]))
      for (const article of found) all.add(article)
      addSubject({ id: id * 100 + s + 1, parent: id, name: section, articles: found })
    })
    const subject = { id, parent, name, words, intro, cover: scene, articles: newestFirst([...all]) }
    addSubject(bare ? { ...subject, cover: undefined } : subject)
    return subject
  })
}

export const topics = build(topicList, 3001, 300)
/** The collections behind the name plates on the hot page. */
export const reports = build(reportList, 3101, 310)
