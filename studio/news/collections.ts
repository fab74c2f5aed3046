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
      沙滩守护: '海龟|它回头看|写的信|清洁车|一千人、两小时|海玻璃|遮阳棚|换一次赶海',
      海洋课堂: '珊瑚|小丑鱼',
      志愿者手记: '志愿者说|一千人、两小时|第三十七窝',
      渔家故事: '鬼网|晒鱼场|两部手机|渔村民宿|回家结',
      征集展映: '海龟影像征集',
      海岸新貌: '骑行道|北堤灯塔|遮阳棚|三种颜色的海|海边只要十九分钟',
    },
  },
  {
    name: '开渔季',
    words: '六百艘船出海了',
    scene: 'fishing',
    intro: '汽笛一响，六百艘渔船驶向晨雾。跟着船队出海，也跟着头水鲜回到餐桌。',
    sections: {
      出海: '晨雾里|灯光围网|木船开进|电动渔船|联合巡查|风力七到八级|领航人',
      上岸: '鱼市|晒鱼场|两部手机|海鲜粥|海鲜米线|冰鲜鱼',
    },
  },
  {
    name: '地铁来了',
    words: '十九分钟到海边',
    scene: 'metro',
    intro: '十六座车站，十九分钟，从老城坐到海边。',
    sections: { 坐地铁: '地铁', 慢行城市: '骑行|步道新增|轮渡加开|电动轮渡|早班轮渡|临时改道' },
  },
  {
    name: '雾岭咖啡香',
    words: '等了四百天',
    scene: 'coffee',
    intro: '海拔九百米的云雾里，一粒咖啡豆要走四百天。',
    sections: {
      山上: '云海的正确|咖啡开秤|咖啡庄园|一粒豆子|咖啡师证书|咖啡馆把',
      果园里: '芒果|荔枝|菠萝|椰子全身|椰子水能|香蕉的|柠檬的',
    },
  },
  {
    name: '潮声音乐节',
    words: '海浪负责打节拍',
    scene: 'stage',
    intro: '三天三夜，四个舞台，海浪负责打节拍。',
    sections: {
      现场: '音乐节|乐队发了|三千人合唱|台风声',
      剧场内外: '话剧|木偶戏|只管拉幕|最老的演员|谢幕十二次|看戏穿什么|大灰狼',
    },
  },
  {
    name: '台风季安心手册',
    words: '风雨来之前',
    scene: 'storm',
    intro: '风雨来之前，把这些事做好。',
    sections: {
      最新预报: '台风生成|暴雨蓝色|阵雨会不会|风力七到八级|台风眼',
      安全提醒: '贴胶带|防汛|初学者请改|天文大潮',
    },
  },
  {
    name: '夜市一条街',
    words: '第二顿晚饭',
    scene: 'nightmarket',
    intro: '灯亮起来，城市才开始吃第二顿晚饭。',
    sections: {
      好味道: '夜市怎么逛|糖水卖了|糖画|转正记|谁还在吃宵夜|海鲜米线',
      老手艺: '灯芯巷只有|二胡铺|裁缝铺|修表匠|理发店|龙舟要',
    },
  },
  {
    name: '椰风联赛',
    words: '街坊们的周末',
    scene: 'stadium',
    intro: '十二支球队，二十二轮，街坊们的周末从哨声开始。',
    sections: {
      赛场: '联赛第|联赛开球|点球|中场吊进|裁判吴桐|一面队旗|卖鱼的后卫|女足少年',
      全民运动: '半程马拉松|帆船同时|冲浪少女|龙舟要|骑行队|盲人跑者|坐着跳',
    },
  },
  {
    name: '开学第一周',
    words: '课本晚一天发',
    scene: 'school',
    intro: '新书包、新同桌，还有一堂在海边上的课。',
    sections: {
      校园: '开学第一课|课间十五|铜管乐队|九百个孩子|换一次赶海|跳绳大赛|满意度从',
      家长关心: '小学报名|招生咨询|推迟一小时|学做蛋糕|志愿填报',
    },
  },
  {
    name: '老城新生',
    words: '老邻居搬回来了',
    scene: 'oldtown',
    intro: '骑楼修好了，灯也亮了，老邻居搬回来了。',
    sections: { 街巷: '骑楼修好|灯芯巷只有|红伞|裁缝铺|象棋残局|街头有人|老城停水', 博物馆里: '博物馆' },
  },
  {
    name: '风从海上来',
    words: '转一圈，用一天',
    scene: 'windfarm',
    intro: '四十八台风机立在浪里，把海风送进千家万户。',
    sections: {
      绿色电力: '风机|光伏|电动渔船|电动轮渡',
      港口与产业: '三期码头|桥吊女司机|旅行账单|钢箱梁|贝壳做的|通关路线图',
    },
  },
  {
    name: '雨林的邻居',
    words: '请小声说话',
    scene: 'forest',
    intro: '长臂猿、犀鸟和护林员，住在同一片林子里。',
    sections: { 林中: '雨林|云豹|云海' },
  },
  { name: '环岛帆船赛', words: '下月起航', scene: 'sail', intro: '下月起航，报道正在路上。', sections: {} },
]

const reportList: Collection[] = [
  {
    name: '跟着船长去远方',
    scene: 'ship',
    intro: '船长林望舒的航海日志。',
    sections: { 报道: '船长|引航员|冷链船|水手日记|航标船|轮渡首航|新航线|海鸥星|南澜一号' },
  },
  {
    name: '护林员的一年',
    scene: 'forest',
    intro: '雾岭护林站，三个人，九万亩林子。',
    sections: { 报道: '雨林|护林|云豹|云海|云脚寨' },
  },
  {
    name: '医生在海岛',
    scene: 'clinic',
    intro: '坐船去出诊的岛屿医疗队。',
    bare: true,
    sections: { 报道: '坐船去出诊|听不见的病人|急诊室|牙医|早产|老中医|医生去买菜|增开半天' },
  },
  {
    name: '校长的早操',
    scene: 'school',
    intro: '一所海边小学的日常。',
    sections: {
      报道: '开学第一课|课间十五|铜管乐队|九百个孩子|换一次赶海|跳绳大赛|满意度从|每天一节|最旧的那本书|同一条鱼|校服画成|缝扣子|一粒沙|小学报名|推迟一小时|火山喷发|一把伞',
    },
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
