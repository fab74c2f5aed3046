/**
 * Supplies fixed texts, pictures and ids for the sample channels, with no logic beyond building a
 * few picture paths. Code that needs them looks a channel up by id: six have the full copy
 * described here, three others are small channels with four articles each, and no id is in both
 * records. Both records are keyed by plain strings, so the compiler doesn't catch a mistyped id,
 * which simply finds no entry. The flashes at the end belong to no channel.
 */
interface ChannelCopy {
  headlines: string[]
  banners: string[]
  flash: string
  kicker: string
  articles: string[]
  /**
   * Three names for eight articles, so the positions don't pair up: the fourth article has no
   * entry at its own index.
   */
  sources: string[]
}

/**
 * A channel whose articles are spelled out as parallel lists: title and picture share an index. In
 * channel_ocean_south the third title is about sea turtles and the third picture is turtle.jpg, so
 * reorder both together.
 */
interface SmallChannel {
  prefix: string
  /** What its ids call an article. */
  article: string
  source: string
  /**
   * Holds either one time for each article or a single one: channel_ocean_south has four for its
   * four articles, the other two have one. Index 1 finds nothing in the short lists.
   */
  times: string[]
  /**
   * One number for the whole channel, not one for each article. 0 is a real value here, so don't
   * test it for truth to see whether it is set.
   */
  viewCount: number
  articles: string[]
  /**
   * Full asset paths, built when the module loads: place 2 of channel_tourism becomes
   * assets/home/tourism/news_02.png.
   */
  pictures: string[]
  /** So many of its articles are banners, too. */
  banners: number
}

const art = 'assets/home_redesign'

/** What the sample channels write about. */
export const channelCopies: Record<string, ChannelCopy> = {
  channel_hot: {
    headlines: ['环岛公路今起恢复双向通行', '第三批便民早餐车开进社区', '傍晚有雨，海边风力六级'],
    banners: ['早高峰的码头，船比车准时', '一条公路串起十二个渔村', '潮声音乐节周末开唱'],
    flash: '气象台发布海上大风蓝色预警',
    kicker: '刚刚更新',
    articles: [
      '早餐车的第一锅豆浆，四点半就开始磨',
      '大桥夜间检修，两条公交线临时绕行',
      '新一批公租房开始登记，先看这三条',
      '主播走进修船厂：铁锈味里的好手艺',
      '老码头的钟，停了九年又走了起来',
      '小学生给市长写信，校门口多了一盏灯',
      '台风季将至，家里该备好哪些东西',
      '图书馆延长到晚上十点，座位可以预约',
    ],
    sources: ['潮汐新闻', '城市晚报道', '望汐日报'],
  },
  channel_port: {
    headlines: ['新航线首航，三天直达对岸', '港区夜间通关提速一半', '冷链码头二期下月启用'],
    banners: ['看一只集装箱怎样过完它的一天', '引航员：我在风浪里等船', '港口开放日，孩子们爬上了岸桥'],
    flash: '今日靠泊船舶二十七艘，航道正常',
    kicker: '港区播报',
    articles: [
      '一船香蕉的四十八小时',
      '岸桥司机的午饭，在四十米高处',
      '进口水果抽检，十分钟出结果',
      '港区道路换上会发光的标线',
      '老海关楼改成了航海图书馆',
      '外贸小店主：我把贝壳灯卖到了北欧',
      '渔船换上新发动机，噪声小了一半',
      '保税区开了第一家自行车博物馆',
    ],
    sources: ['港区观察', '潮汐新闻', '望汐财经'],
  },
  channel_selvora_touch: {
    headlines: ['外国青年走进雨林学编竹', '海岛纪录片入围国际影展', '留学生的第一个中秋'],
    banners: ['镜头里的慢海岛', '她用三种语言介绍这座城', '跟着信风去旅行'],
    flash: '国际摄影周作品征集截止本月底',
    kicker: '向世界讲述',
    articles: [
      '法国厨师迷上了清补凉',
      '一个背包客在渔村住了三年',
      '双语导览员：我每天讲同一片海',
      '竹笛和手风琴，在码头合奏',
      '海岛咖啡走进了东欧的早晨',
      '外教带全班去看了海龟放归',
      '世界各地的孩子，画同一座灯塔',
      '她把民歌翻译成了西班牙语',
    ],
    sources: ['Selvora Touch', '潮汐国际', '望汐日报'],
  },
  channel_topic: {
    headlines: ['专题：一滴水的旅行', '专题：老街新生', '专题：守护海岸线'],
    banners: ['老街修好了，味道没有变', '海岸线上的一百个名字', '从水库到水龙头'],
    flash: '“守护海岸线”专题更新三篇',
    kicker: '专题更新',
    articles: [
      '水厂里的夜班，听水声辨故障',
      '骑楼修缮，留下一面旧墙',
      '护岸林里住着四十种鸟',
      '退潮后，他们弯腰捡了十年垃圾',
      '老街理发店的新学徒',
      '一张地图，标出所有公共饮水点',
      '海堤上的小学，把台风写进课本',
      '修表匠说，老街的时间走得慢',
    ],
    sources: ['专题组', '潮汐新闻', '望汐日报'],
  },
  channel_video: {
    headlines: ['航拍：云从山口流下来', '一分钟看懂潮汐', '跟拍环卫工的凌晨'],
    banners: ['无人机穿过瀑布的三十秒', '在海底种一片珊瑚', '夜市老板的颠勺慢动作'],
    flash: '今晚八点直播流星雨',
    kicker: '视频快看',
    articles: [
      '鲸群路过，渔船关掉了发动机',
      '一碗米线的诞生，没有一句台词',
      '消防员和一只不肯下树的猫',
      '四百人的龙舟队，只有一个鼓点',
      '凌晨三点的面包房',
      '台风过后，邻居们一起扶起了树',
      '地铁司机眼里的城市',
      '一朵浪花的慢动作',
    ],
    sources: ['光影潮汐', '潮汐视频', '读者来拍'],
  },
  channel_livelihood: {
    headlines: ['社区食堂新增二十家', '老旧电梯更新开始申报', '菜价连降三周'],
    banners: ['社区食堂的一荤两素', '旧小区装上了新电梯', '菜篮子里的好天气'],
    flash: '明早六点起部分小区短时停水',
    kicker: '生活提醒',
    articles: [
      '公交线路微调，早班提前十分钟',
      '社区医生的背包里装着什么',
      '夜间停车，这些路段免费',
      '旧衣回收箱里，有人放了一封信',
      '暑期托管班开始报名',
      '水电气一次办，少跑三趟',
      '楼下的小花园，邻居轮流浇水',
      '这位阿姨教会了半栋楼用手机挂号',
    ],
    sources: ['民生帮办', '潮汐新闻', '社区报道'],
  },
}

/** Each names what its picture shows; two have ids of their own. */
export const moreHotArticles: [title: string, scene: string, id?: string][] = [
  ['环岛公路最美的一段，在第四十七公里', 'road', 'article_coastal_highway'],
  ['雨林里的夜，比白天热闹', 'forest', 'article_rainforest'],
  ['海龟第三次回到同一片沙滩', 'turtle'],
  ['灯塔换了新灯，守塔人舍不得旧的', 'lighthouse'],
  ['渔港开市，第一网是黄鱼', 'fishing'],
  ['大桥合龙那天，他在桥上打了个电话', 'bridge'],
  ['夜市里最晚收摊的人', 'nightmarket'],
  ['老城屋顶上的一百只鸽子', 'oldtown'],
  ['山里的咖啡豆，赶上了好雨水', 'coffee'],
  ['稻田画今年画的是鲸鱼', 'field'],
  ['跑了四十年的轮渡，今天退休', 'ferry'],
  ['帆船少年队第一次出海过夜', 'sail'],
  ['风机转起来，村里的路灯亮了', 'windfarm'],
  ['雨中的站台，有人留下一把伞', 'rain'],
  ['实验室养出了会发光的珊瑚', 'lab'],
  ['球场边卖椰子的老人，记得每场比分', 'stadium'],
  ['图书馆角落里的留言本', 'library'],
  ['果园里的无人机，比蜜蜂还忙', 'orchard'],
  ['博物馆的夜班保安，会讲三千年历史', 'museum'],
  ['一座公园，怎样让出一条溪', 'park'],
]

/** Channels with four articles each, which stay the same. */
export const smallChannels: Record<string, SmallChannel> = {
  channel_ocean_south: {
    prefix: 'ocean',
    article: 'article',
    source: '南澜海洋',
    times: ['30分钟前', '1小时前', '2小时前', '3小时前'],
    viewCount: 0,
    articles: ['珊瑚苗圃迎来第三次移植', '蓝洞边的科考日记', '海龟回来了，海草床也回来了', '跟着潮水去赶海'],
    pictures: ['reef', 'sea', 'turtle', 'beach'].map((name) => `assets/home/ocean_south_china/${name}.jpg`),
    banners: 4,
  },
  channel_tourism: {
    prefix: 'tourism',
    article: 'article',
    source: '望汐文旅',
    times: ['50分钟前'],
    viewCount: 1210,
    articles: ['三天两夜，只走一条海岸线', '云脚寨的石头房子', '吃完这条街要几顿饭', '雨天也好玩的五个地方'],
    pictures: [1, 2, 3, 4].map((place) => `assets/home/tourism/news_0${place}.png`),
    banners: 4,
  },
  channel_theatre: {
    prefix: 'theatre',
    article: 'news',
    source: '潮声剧场',
    times: ['50分钟前'],
    viewCount: 12_010,
    articles: [
      '老戏新唱，年轻人坐满了后排',
      '后台的四百件戏服',
      '方言话剧加演六场',
      '谢幕之后，灯光师最后离开',
    ],
    pictures: ['theatre', 'stage', 'spotlight', 'festival'].map((name) => `${art}/theatre/${name}.jpg`),
    banners: 1,
  },
}

/**
 * Each entry has an id and a kicker of its own, where the flash of a channel is a bare string. The
 * array is one shared object, so copy it before adding to it or sorting it.
 */
export const commonFlashes = [
  { id: 'flash_traffic', title: '环岛高速北段车流平稳', kicker: '路况' },
  { id: 'flash_weather', title: '今夜多云，明天最高三十一度', kicker: '天气' },
  { id: 'flash_service', title: '政务大厅周六照常办理业务', kicker: '便民' },
]
