import { MineFeedbackRecord } from './feedback-record.ts'
import { MineFeedbackFailure } from './feedback-repository.ts'
import { AddTile, ScreenshotThumb } from './form-tiles.tsx'
import { RecordCard } from './record-card.tsx'
import { Screenshot } from './screenshot.ts'

const picture = '/assets/mine/likes/cover_tv.jpg'
const rows = [
  {
    id: 1,
    uname: '海风',
    createTime: '2026-12-20 09:30:00',
    title: '直播播放时黑屏',
    type: '播放问题',
    content: '切到全屏以后只有声音，没有画面。',
    mediaList: [location.origin + picture],
    replayContent: '问题已经修复，请重新进入直播。',
  },
  { id: 2, type: '其他' },
]

export const FeedbackRecordCards = () => (
  <div style={{ display: 'grid', gap: 12, padding: '0 16px' }}>
    {rows.map((row) => (
      <RecordCard key={row.id} record={MineFeedbackRecord.tryParse(row)!} />
    ))}
  </div>
)

const shots = [
  { remoteUrl: picture },
  { uploading: true },
  { failure: new MineFeedbackFailure('upload') },
].map((state) => Object.assign(new Screenshot(picture, 1), state))

export const FeedbackScreenshots = () => (
  <div style={{ display: 'flex', gap: 8, padding: 16, background: '#fff' }}>
    {shots.map((shot, i) => (
      <ScreenshotThumb key={i} shot={shot} number={i + 1} onRemove={() => {}} />
    ))}
    <AddTile onTap={() => {}} />
  </div>
)
