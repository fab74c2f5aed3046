import { parseDateTime } from '../../core/formats/date-parsing.ts'
import { QvDate } from '../../core/formats/date.ts'
import { fieldNumber, isFields, oneOf, type Fields } from '../../core/server/fields.ts'

const kinds = ['interaction', 'service', 'appointment', 'system'] as const
const visuals = ['beach', 'city', 'calendar', 'document', 'bell'] as const
const actions = ['none', 'live', 'progress'] as const
const targets = ['none', 'reply', 'manage', 'live', 'systemDetail'] as const

/** One message to the user: an entry of the inbox, or what a reminder says. */
export interface MessageNotice {
  id: string
  kind: (typeof kinds)[number]
  titleZh: string
  titleEn: string
  bodyZh: string
  bodyEn: string
  quoteZh?: string
  quoteEn?: string
  time: Date
  read: boolean
  visual: (typeof visuals)[number]
  action: (typeof actions)[number]
  target: (typeof targets)[number]
  isMock: boolean
  notificationId?: number
  /** The id of what it is about. */
  businessId?: string
  imageAsset?: string
  noteZh?: string
  noteEn?: string
}

export const MessageNotice = {
  toJson(notice: MessageNotice): Fields {
    const written = { ...notice, time: QvDate.localIso(notice.time) }
    return Object.fromEntries(keys.map((key) => [key, written[key] ?? null]))
  },

  /** Nothing for a value without an id or a time. */
  tryParse(value: unknown): MessageNotice | undefined {
    if (!isFields(value)) return undefined
    const text = (key: keyof MessageNotice) => value[key]?.toString()
    const id = text('id')
    const time = parseDateTime(text('time') ?? '')
    if (!id || !time) return undefined
    return {
      id,
      kind: oneOf(kinds, value.kind) ?? 'system',
      titleZh: text('titleZh') ?? '',
      titleEn: text('titleEn') ?? '',
      bodyZh: text('bodyZh') ?? '',
      bodyEn: text('bodyEn') ?? '',
      quoteZh: text('quoteZh'),
      quoteEn: text('quoteEn'),
      time,
      read: value.read === true,
      visual: oneOf(visuals, value.visual) ?? 'bell',
      action: oneOf(actions, value.action) ?? 'none',
      target: oneOf(targets, value.target) ?? 'none',
      isMock: value.isMock === true,
      notificationId: fieldNumber(value.notificationId),
      businessId: text('businessId'),
      imageAsset: text('imageAsset'),
      noteZh: text('noteZh'),
      noteEn: text('noteEn'),
    }
  },
}

const keys: (keyof MessageNotice)[] = [
  'id',
  'kind',
  'titleZh',
  'titleEn',
  'bodyZh',
  'bodyEn',
  'quoteZh',
  'quoteEn',
  'time',
  'read',
  'visual',
  'action',
  'target',
  'isMock',
  'notificationId',
  'businessId',
  'imageAsset',
  'noteZh',
  'noteEn',
]
