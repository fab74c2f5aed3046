/*
 * Makes the short labels for times, counts, categories and badges that the community shows. Each
 * label picks its language through `text` when it is called, so a label kept from before a
 * language change stays in the old one. Counts pass through `whole` first, and times choose
 * between an age and a date in `agoOrDate`.
 */
import { watchAudienceFigure } from '../content/live-program.ts'
import { QvDate } from '../core/formats/date.ts'
import { monthAndDay } from '../core/formats/days.ts'
import { ageOf } from '../core/formats/now.ts'
import { timeAgo } from '../core/formats/time-ago.ts'
import { QvNumber } from '../core/formats/number.ts'
import { text } from '../core/language.ts'
import { formatClock } from '../core/formats/clock.ts'

// The short texts that the community's pages share, in the app's language.

const categoryLabels = new Map([
  ['recommend', () => text('推荐动态', 'Picks')],
  ['snapshot', () => text('随手拍', 'Snaps')],
  ['tip', () => text('爆料', 'Tips')],
  ['interest', () => text('兴趣圈', 'Circles')],
])

/**
 * An unknown key shows `ownLabel`, or the key itself when none is given.
 */
export const tradeCategoryLabel = (key: string, ownLabel = key) => categoryLabels.get(key)?.() ?? ownLabel

/** 10月16日 09:05. */
export const formatSnapshotDateTime = (time: Date) =>
  `${time.getMonth() + 1}月${time.getDate()}日 ${QvDate.formatDateTime(time, 'HH:mm')}`

/** 1,234,567. */
const formatSnapshotCount = (count: number) => String(count).replace(/\B(?=(\d{3})+$)/g, ',')

/** 01:15; an hour is 60:00. */
export const minutesAndSeconds = (seconds: number) => formatClock(seconds * 1000, 'none')

const counted = (count: number, unit: string) => `${count} ${unit}${count === 1 ? '' : 's'}`

/**
 * The limit itself already gives the date: with 30 days, 29 days reads as an age and exactly 30 as
 * month and day. A time to come has a negative age and so never gives the date.
 */
const agoOrDate = (time: Date, days: number) =>
  ageOf(time) < days * 86_400_000 ? timeAgo(time) : monthAndDay(time)

export const tradeTimeAgo = (time: Date) => agoOrDate(time, 30)

/** How old a comment of a circle is. It tells the day sooner than the community's other times. */
export const formatRelativeTime = (time: Date) => agoOrDate(time, 7)

/**
 * Keeps a negative count from being shown; fractions are left alone.
 */
const whole = (count: number) => Math.max(count, 0)

/**
 * Builds a label function from the units. 10,000 gives 1万成员 and 10K members; `one` is used for
 * exactly 1 and may be left out where the word doesn't change, as with ' joined'.
 */
const largeCount =
  (zh: string, en: string, one = en) =>
  (count: number) =>
    text(
      QvNumber.inWan(whole(count)) + zh,
      watchAudienceFigure(whole(count), true) + (count === 1 ? one : en),
    )

export const circleMemberLabel = largeCount('成员', ' members', ' member')
export const circlePostCountLabel = largeCount('条动态', ' posts', ' post')
export const snapshotParticipantLabel = largeCount('人参与', ' joined')

export function snapshotViewLabel(count: number) {
  // The grouping counts threes from the end of the text, so it needs a count without a fraction:
  // 1234567 becomes 1,234,567.
  const views = formatSnapshotCount(whole(count))
  return text(`浏览 ${views}次`, count === 1 ? '1 view' : `${views} views`)
}

export const tipCommentLabel = (count: number) =>
  text(`评论 ${whole(count)}`, counted(whole(count), 'comment'))

export const snapshotAllCommentsLabel = (count: number) =>
  text(`查看全部${whole(count)}条评论`, `All ${counted(whole(count), 'comment')}`)

export const snapshotCancelReplyLabel = (name: string) => text(`取消回复 ${name}`, 'Cancel reply')

const badges = new Map([
  ['特约拍客', 'Featured'],
  ['摄影达人', 'Pro'],
])

/**
 * A badge without an English word is shown as it came, in both languages.
 */
export const snapshotBadgeLabel = (badge: string) => text(badge, badges.get(badge) ?? badge)
