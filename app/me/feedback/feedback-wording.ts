import { text } from '../../core/language.ts'
import type { MineFeedbackCode, MineFeedbackFailure } from './feedback-repository.ts'

type Twin = [chinese: string, english: string]

/** In the order in which they are offered. */
export const feedbackTypes = {
  malfunction: ['功能异常', 'App issue'],
  playback: ['播放问题', 'Playback'],
  account: ['账号问题', 'Account'],
  suggestion: ['体验建议', 'Suggestion'],
  other: ['其他', 'Other'],
} satisfies Record<string, Twin>

export type FeedbackType = keyof typeof feedbackTypes

export const typeLabel = (type: FeedbackType) => text(...(feedbackTypes[type] as Twin))

const failures: Record<MineFeedbackCode, Twin> = {
  tooLarge: ['单张图片不能超过 10MB', 'Each image must be under 10MB'],
  uploadUnavailable: ['上传服务未接入', "Image upload isn't available yet"],
  needLogin: ['请先登录', 'Please log in'],
  unavailable: ['反馈服务未接入', "Feedback isn't available yet"],
  network: ['网络异常，请检查网络', 'Connection problem. Check your network.'],
  invalid: ['请填写问题描述', 'Enter a description'],
  submit: ['提交失败，请重试', "Couldn't submit. Try again."],
  upload: ['图片上传失败，请重试', "Couldn't upload the image. Try again."],
}

export const codeText = (code: MineFeedbackCode) => text(...failures[code])

export const formFailureText = ({ code, message }: MineFeedbackFailure) => message || codeText(code)

export function recordsFailureText({ code, message }: MineFeedbackFailure) {
  if (code === 'needLogin') return text('请先登录后查看反馈', 'Please sign in to view feedback')
  return code === 'network' ? codeText(code) : message || codeText('unavailable')
}
