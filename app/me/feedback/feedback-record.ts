import { fieldText, firstText, isFields, parseJson, type Fields } from '../../core/server/fields.ts'

/** One of the user's messages, with the broadcaster's reply. What the server leaves out is empty. */
export interface MineFeedbackRecord {
  id: string
  avatar: string
  userName: string
  createTime: string
  title: string
  /** The label that was sent, in the language of that time. */
  type: string
  content: string
  mediaUrls: string[]
  replyContent: string
  replyName: string
  replyAvatar: string
}

export const MineFeedbackRecord = {
  /** Nothing for a row without an id. The odd spellings are the server's. */
  tryParse(row: Fields): MineFeedbackRecord | undefined {
    const id = firstText([row.id, row.messageId, row.miId])
    if (!id) return undefined
    const listed = addressesIn(row.mediaList)
    return {
      id,
      avatar: firstText([row.userAvastar, row.userAvatar]),
      userName: fieldText(row.uname),
      createTime: fieldText(row.createTime),
      title: fieldText(row.title),
      type: fieldText(row.type),
      content: fieldText(row.content),
      mediaUrls: listed.length ? listed : addressesIn(parseJson(fieldText(row.messageMedia))),
      replyContent: fieldText(row.replayContent),
      replyName: fieldText(row.replayName),
      replyAvatar: firstText([row.replayAvastar, row.replayAvatar]),
    }
  },

  hasReply: ({ replyContent }: MineFeedbackRecord) => replyContent !== '',
  showTypePill: ({ title, type }: MineFeedbackRecord) => title !== '' && type !== '' && title !== type,
  displayTitle: ({ title, type }: MineFeedbackRecord) => title || type,
}

export const isWebAddress = (address: string) => /^https?:\/\//.test(address)

const addressesIn = (list: unknown) =>
  Array.isArray(list)
    ? list.map((each) => fieldText(isFields(each) ? each.url : each)).filter(isWebAddress)
    : []
