/*
 * Shows message cards made from raw server records, which pass through `SystemMessagePage.parse`
 * first.
 */
import { SystemMessagePage } from '../../notices/system-messages.ts'
import { MessageCard } from './message-card.tsx'

const signed = { msgFromUname: '民生热线', createTime: '2026-12-26 09:30:00' }
/**
 * An unread message, a read one with long text (a title of 8 × 4 = 32 characters), and one without
 * read state, content or sender.
 */
const records = [
  { ...signed, id: 1, msgType: 1, msgRead: 0, msgTitle: '大风蓝色预警', msgContent: '出海船只请及时回港。' },
  {
    ...signed,
    id: 2,
    msgRead: 1,
    msgTitle: '路灯问题已处理，'.repeat(4),
    msgContent: '感谢你的报料。'.repeat(12),
  },
  { id: 3, msgTitle: '全景频道上线', createTime: '上周' },
]

export const MessageCards = () => (
  <div style={{ display: 'grid', gap: 12, padding: '0 16px' }}>
    {SystemMessagePage.parse({ page: { records } }).items.map((message) => (
      <MessageCard key={message.id} message={message} />
    ))}
  </div>
)
