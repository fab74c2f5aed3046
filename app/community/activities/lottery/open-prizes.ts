import { QvNavigator } from '../../../core/navigator/navigator.ts'

export const openLotteryPrizes = () => QvNavigator.push('/tavrin-lottery-prizes')
