import { parseServerTime } from '../core/formats/date-parsing.ts'
import { QvDate } from '../core/formats/date.ts'
import { fieldNumber, fieldText, isFields } from '../core/server/fields.ts'
import { QvHttp, wbId } from '../core/server/http.ts'
import { listPageSize } from '../core/server/list-page.ts'

export type SystemMessageRead = 'read' | 'unread' | 'unknown'

/** A message of the broadcaster to the signed-in user. */
export interface SystemMessage {
  id: string
  title: string
  content: string
  sender: string
  createTime: string
  timeLabel: string
  type: string
  /** From the system itself, not from a person. */
  usesBell: boolean
  read: SystemMessageRead
}

export interface SystemMessagePage {
  items: SystemMessage[]
  current: number
  pages: number
}

export const SystemMessageReadState = {
  parse(value: unknown): SystemMessageRead {
    const state = fieldText(value)
    return state === '1' ? 'read' : state === '0' ? 'unread' : 'unknown'
  },

  /** To the minute; a text that is no time is answered as it is. */
  displayTime(text: string) {
    const time = parseServerTime(text.trim())
    return time ? QvDate.formatDateTime(time, 'yyyy-MM-dd HH:mm') : text.trim()
  },
}

export const SystemMessagePage = {
  parse(answer: unknown): SystemMessagePage {
    if (!isFields(answer)) throw new TypeError('系统消息响应不是对象')
    if (!isFields(answer.page)) throw new TypeError('系统消息响应缺少 page')
    const { records, current, pages } = answer.page
    return {
      items: Array.isArray(records) ? records.flatMap((record) => readMessage(record) ?? []) : [],
      current: fieldNumber(current) ?? 0,
      pages: fieldNumber(pages) ?? 0,
    }
  },
}

export const SystemMessageRepository = {
  query: (page: number) => ({ page, limit: listPageSize, msgType: 10, wbId, msgRead: '', msgType2: '' }),

  async fetch(page: number): Promise<SystemMessagePage> {
    const data = SystemMessageRepository.query(page)
    return SystemMessagePage.parse(
      await QvHttp.get('/vrk-web/message/system_message', { data, needsAccount: true }),
    )
  },
}

function readMessage(record: unknown): SystemMessage | undefined {
  if (!isFields(record) || !fieldText(record.id)) return undefined
  const createTime = fieldText(record.createTime)
  const type = fieldText(typeof record.msgType === 'number' ? Math.trunc(record.msgType) : record.msgType)
  return {
    id: fieldText(record.id),
    title: fieldText(record.msgTitle),
    content: fieldText(record.msgContent),
    sender: fieldText(record.msgFromUname),
    createTime,
    timeLabel: SystemMessageReadState.displayTime(createTime),
    type,
    usesBell: type === '1',
    read: SystemMessageReadState.parse(record.msgRead),
  }
}
