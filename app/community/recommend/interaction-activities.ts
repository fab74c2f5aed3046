import { QvNavigator } from '../../core/navigator/navigator.ts'

/** One card of the plaza. */
export interface InteractionActivity {
  key: string
  title: string
  subtitle: string
  buttonText: string
  route: string
  iconAsset: string
  titleColor: string
  subtitleColor: string
  buttonColor: string
  buttonTextColor: string
  buttonBorderColor?: string
  /** A style background. */
  background: string
}

const gradient = (...colors: string[]) => `linear-gradient(to right, ${colors.join(', ')})`
const picture = (asset: string) => `url(/${asset}) center / cover #f5f5f5`

/** No server names these: they are the ways into the four kinds of activities, in the plaza's order. */
export const interactionActivities: InteractionActivity[] = [
  {
    key: 'quiz',
    title: 'Tavrin港答题',
    subtitle: '学Tavrin知识',
    buttonText: '去答题',
    route: '/tavrin-quiz',
    iconAsset: 'assets/circle/interaction_quiz.png',
    titleColor: '#fff',
    subtitleColor: '#ffffffcc',
    buttonColor: '#ffffff33',
    buttonTextColor: '#fff',
    buttonBorderColor: '#fff',
    background: gradient('#0b4fba', '#1ba3e8', '#5ad4f5'),
  },
  {
    key: 'survey',
    title: '文旅调研',
    subtitle: '填写问卷得积分',
    buttonText: '去填写',
    route: '/tavrin-survey',
    iconAsset: 'assets/circle/interaction_survey.png',
    titleColor: '#1b5e3a',
    subtitleColor: '#3d8b5e',
    buttonColor: '#d4f0e2',
    buttonTextColor: '#1b5e3a',
    background: gradient('#e5f8f0', '#b8ebd4', '#8fddbf'),
  },
  {
    key: 'lottery',
    title: '幸运抽奖',
    subtitle: '抽惊喜好礼',
    buttonText: '去参与',
    route: '/tavrin-lottery',
    iconAsset: 'assets/circle/interaction_lottery.png',
    titleColor: '#5c3318',
    subtitleColor: '#e85d4a',
    buttonColor: '#ffe4cc',
    buttonTextColor: '#5c3318',
    background: picture('assets/circle/card_bg_lottery.jpg'),
  },
  {
    key: 'vote',
    title: '文明投票',
    subtitle: '填写问卷得积分',
    buttonText: '去投票',
    route: '/tavrin-vote',
    iconAsset: 'assets/circle/interaction_vote.png',
    titleColor: '#4a2d7a',
    subtitleColor: '#7b5bb5',
    buttonColor: '#e8ddf8',
    buttonTextColor: '#4a2d7a',
    background: picture('assets/circle/card_bg_vote.jpg'),
  },
]

export const openActivity = ({ route }: InteractionActivity) => void QvNavigator.push(route)
