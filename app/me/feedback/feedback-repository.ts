import { makeObservable, observable } from 'mobx'
import { MineRepository } from '../../account/mine-repository.ts'
import { mineErrorText } from '../../account/mine-unavailable.ts'
import { parseServerTime } from '../../core/formats/date-parsing.ts'
import { characterCount } from '../../core/formats/characters.ts'
import { HttpError } from '../../core/server/failures.ts'
import { QvHttp } from '../../core/server/http.ts'
import { sendOnce } from '../../core/server/send-once.ts'
import { listPageSize, readListPage } from '../../core/server/list-page.ts'
import { isWebAddress, MineFeedbackRecord } from './feedback-record.ts'

export const longestDescription = 500
export const largestScreenshot = 10 * 1024 * 1024

export type MineFeedbackCode =
  | 'needLogin'
  | 'network'
  | 'invalid'
  | 'upload'
  | 'tooLarge'
  | 'submit'
  | 'unavailable'
  | 'uploadUnavailable'

/** The pages word its code, unless it has a message for the user. */
export class MineFeedbackFailure extends Error {
  readonly code: MineFeedbackCode

  constructor(code: MineFeedbackCode, message = '') {
    super(message.trim())
    this.code = code
  }
}

export interface FeedbackMessage {
  title: string
  content: string
  type: string
  mediaUrls: string[]
}

const send = sendOnce(
  (data: Record<'title' | 'content' | 'type', string> & { mediaList: string[] }) =>
    QvHttp.post('/vrk-web/message/add_message', { data }),
  async ({ title, content, type, mediaList }, since) => {
    const { items } = await askForRecords(1)
    const written = String([title, content, type, ...mediaList])
    return items.find(
      (record) =>
        String([record.title, record.content, record.type, ...record.mediaUrls]) === written &&
        (parseServerTime(record.createTime) ?? 0) >= since,
    )
  },
)

/** The user's messages to the broadcaster. Everything here fails with a `MineFeedbackFailure`. */
export const MineFeedbackRepository = {
  /** A message was sent since the records were last loaded. */
  feedbackRecordsStale: false,

  async submitFeedback(message: FeedbackMessage) {
    const [title, content, type] = [message.title.trim(), message.content.trim(), message.type.trim()]
    if (!title || !type || !content || characterCount(content) > longestDescription)
      throw new MineFeedbackFailure('invalid')
    if (!message.mediaUrls.every(isUploaded)) throw new MineFeedbackFailure('upload')
    requireLogin()
    const data = { title, content, type, mediaList: message.mediaUrls }
    await send(data).catch(failAs('submit'))
    MineFeedbackRepository.feedbackRecordsStale = true
  },

  /** Answers the screenshot's address on the server. */
  async uploadFeedbackImage(bytes: number, path: string, cancelToken?: AbortSignal) {
    if (!path.trim()) throw new MineFeedbackFailure('upload')
    if (bytes < 1 || bytes > largestScreenshot) throw new MineFeedbackFailure('tooLarge')
    requireLogin()
    const address = await MineRepository.uploadFile(path, cancelToken).catch(failAs('upload'))
    if (!isUploaded(address)) throw new MineFeedbackFailure('upload')
    return address
  },

  async fetchFeedbackRecordsPage(page: number) {
    requireLogin()
    if (page < 1) throw new MineFeedbackFailure('invalid')
    return askForRecords(page).catch(failAs('unavailable'))
  },
}

async function askForRecords(page: number) {
  const data = { page, limit: listPageSize }
  const answer = await QvHttp.get('/vrk-web/message/get_my_message_list', { data, needsAccount: true })
  return readListPage(answer, page, MineFeedbackRecord.tryParse, { fullPageGoesOn: true })
}

makeObservable(MineFeedbackRepository, { feedbackRecordsStale: observable })

const isUploaded = (address: string) => isWebAddress(address.trim().toLowerCase())

function requireLogin() {
  if (!MineRepository.loggedIn) throw new MineFeedbackFailure('needLogin')
}

const failAs = (code: MineFeedbackCode) => (error: unknown) => {
  if (error instanceof HttpError) throw new MineFeedbackFailure('network')
  const words = mineErrorText(error).replace(/^Exception: /, '')
  throw words.includes('登录') ? new MineFeedbackFailure('needLogin') : new MineFeedbackFailure(code, words)
}
