import { text } from '../../../core/language.ts'

/** What the creators' pages say while they are pulled. */
export const pullTexts = () => ({
  releaseText: text('释放刷新', 'Release to refresh'),
  refreshingText: text('正在刷新', 'Refreshing'),
})
