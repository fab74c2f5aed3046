/**
 * Holds the built-in surveys as fixed data: entries with title, reward and perhaps a deadline, and
 * question banks for travel and service. One lookup finds an entry by its id, the other turns a
 * bank into questions whose ids are made of survey id and position. Drafts keep their answers
 * under these ids, so the order within a bank is part of what is stored.
 */
interface TourismSurveyItem {
  id: string
  title: [zh: string, en: string]
  /**
   * Written by hand and not taken from a bank. It matches the ten questions of travel and of
   * service, while food and night state 8 and have no bank.
   */
  questionCount: number
  rewardPoints: number
  /**
   * Built with a month that counts from 0, so 2026, 9, 20 is the 20th of October, in the device's
   * time zone.
   */
  deadline?: Date
  icon: string
}

export interface TourismSurveyQuestion {
  id: string
  stem: string
  options: string[]
  allowsComment: boolean
}

const items: TourismSurveyItem[] = [
  {
    id: 'travel',
    title: ['Selvora旅行体验调研', 'Selvora travel experience'],
    questionCount: 10,
    rewardPoints: 20,
    icon: 'assets/circle/survey/ic_survey_travel.png',
  },
  {
    id: 'service',
    title: ['Selvora旅游服务满意度调研', 'Selvora tourism service satisfaction'],
    questionCount: 10,
    rewardPoints: 20,
    icon: 'assets/circle/survey/ic_survey_questionnaire.png',
  },
  {
    id: 'food',
    title: ['Selvora特色美食体验调研', 'Selvora food experience'],
    questionCount: 8,
    rewardPoints: 10,
    icon: 'assets/circle/survey/ic_survey_food.png',
  },
  {
    id: 'night',
    title: ['望潮市夜游体验调研', 'Wangchao night tour experience'],
    questionCount: 8,
    rewardPoints: 0,
    deadline: new Date(2026, 9, 20, 23, 59, 59),
    icon: 'assets/circle/survey/ic_survey_night.png',
  },
]

/**
 * The first string is the question, and those after it are its options. An answer holds the
 * option's index, so their order counts too.
 */
type Bank = [stem: string, ...options: string[]][]

/**
 * Putting in or moving a question shifts the ids of those behind it. One added at the front would
 * turn travel_2 into travel_3, and stored answers and the comment field would then belong to other
 * questions.
 */
const travel: Bank = [
  ['你这次来Selvora，主要是为了？', '休闲度假', '商务出行', '探亲访友', '其他安排'],
  ['这次行程大约几天？', '1–2天', '3–5天', '6–7天', '一周以上'],
  [
    '这次Selvora旅行，你最满意的体验是什么？',
    '自然风光与海岛景观',
    '美食与地方文化',
    '住宿与服务体验',
    '交通与出行便利',
  ],
  ['行程中你觉得最方便的是？', '交通接驳', '门票预约', '住宿入住', '餐饮支付'],
  ['你更希望Selvora增加哪类体验？', '滨海休闲', '文化演艺', '户外运动', '亲子活动'],
  ['获取旅行信息时，你更常用？', '官方平台', '社交分享', '朋友推荐', '旅行社'],
  ['这次消费主要花在？', '交通', '住宿', '餐饮', '门票和购物'],
  ['你是否愿意再次来Selvora？', '非常愿意', '可以考虑', '暂时不确定', '不太愿意'],
  ['同行的人主要是？', '独自出行', '家人', '朋友', '团队'],
  ['整体行程安排是否顺畅？', '很顺畅', '比较顺畅', '一般', '不太顺畅'],
]

const service: Bank = [
  ['住宿办理入住时，整体感受如何？', '很顺利', '还算顺利', '一般', '比较费时'],
  ['房间清洁和设施是否符合预期？', '很好', '基本符合', '有待改善', '不符合'],
  ['市内或景区间交通是否方便？', '很方便', '还算方便', '一般', '不方便'],
  ['景区入园和排队体验如何？', '很顺畅', '可以接受', '排队偏久', '体验较差'],
  ['服务人员的回应是否及时？', '很及时', '还算及时', '偶尔等待', '经常等待'],
  ['餐饮的卫生和口味是否满意？', '很满意', '比较满意', '一般', '不满意'],
  ['景区标识和引导是否清楚？', '很清楚', '基本清楚', '有些含糊', '不容易找到'],
  ['遇到问题时，投诉渠道是否好找？', '很好找', '可以找到', '不太明显', '没找到'],
  ['无障碍和便民设施是否够用？', '很够用', '基本够用', '偏少', '几乎没有'],
  ['你愿意把这次服务推荐给朋友吗？', '愿意', '可能会', '不确定', '不会'],
]

/**
 * The names of the two constants become the keys, so they have to equal the ids in items.
 */
const banks = new Map(Object.entries({ travel, service }))

/** The travel surveys that come with the app. */
export const TourismSurveyCatalog = {
  items,

  find: (surveyId: string) => items.find(({ id }) => id === surveyId),

  // A survey without a bank, or an unknown id, gives an empty list and no error.
  questionsOf: (surveyId: string): TourismSurveyQuestion[] =>
    (banks.get(surveyId) ?? []).map(([stem, ...options], i) => {
      // The third travel question has i = 2 and so the id travel_2, the one that takes a comment.
      const id = `${surveyId}_${i}`
      return { id, stem, options, allowsComment: id === 'travel_2' }
    }),
}
