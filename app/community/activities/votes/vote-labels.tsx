import { observer } from 'mobx-react-lite'
import { text } from '../../../core/language.ts'
import { now } from '../../../core/formats/now.ts'

const hour = 3_600_000
const thousands = new Intl.NumberFormat('en-US')

export const countText = (count: number) => thousands.format(count)
export const endedText = () => text('已结束', 'Ended')
export const voteText = () => text('投票', 'Vote')
export const votingOverText = () => text('投票已结束', 'Voting has ended')
export const usedUpText = () => text('今日已用完', 'Used up today')
export const activitiesFailedText = () =>
  text('投票活动加载失败，请重试', "Couldn't load voting activities. Try again")

/** Whole days, or on the last one whole hours. */
export const TimeLeft = observer(function TimeLeft({ endsAt }: { endsAt: Date }) {
  const hours = (+endsAt - +now()) / hour
  if (hours <= 0) return endedText()
  const inDays = hours >= 24
  return (
    <>
      {text('距结束', 'Ends in')} <b>{Math.max(Math.floor(inDays ? hours / 24 : hours), 1)}</b>{' '}
      {inDays ? text('天', 'days') : text('小时', 'hours')}
    </>
  )
})
