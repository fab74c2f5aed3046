/*
 * Shows history rows of four kinds from fixed records, under a button that turns on manage mode.
 */
import { useState } from 'react'
import { BrowseHistoryRecord } from '../../personal/history/browse-history-record.ts'
import { ManageButton } from '../lists/managing.tsx'
import { HistoryList } from './history-list.ts'
import { HistoryRow } from './history-row.tsx'

const cover = 'assets/mine/history/cover_live.jpg'

/**
 * Each id is the row's index. The video stands at 412 of 1,125 seconds, which fills about 37% of
 * its bar.
 */
const records = [
  { type: '资讯', accessLog: { title: '青螺湾的蓝眼泪，哪几天最容易看到', source: '望汐文旅', cover } },
  { type: '视频', accessLog: { title: '深水港不眠夜', positionMs: 412_000, durationMs: 1_125_000, cover } },
  { type: '直播', accessLog: { id: 'sailing_open', title: '环岛帆船公开赛起航仪式' } },
  { type: '广播', accessLog: { title: '新闻广播', cover: 'assets/mine/history/cover_radio.jpg' } },
].map((row, id) => BrowseHistoryRecord.fromApi({ id, ...row })!)

/** Every shape of a row, also in manage mode. */
export function Rows() {
  // No load is started here: the list serves for manage mode and the selection, and useState keeps
  // the same one between renders.
  const [list] = useState(() => new HistoryList())
  return (
    <div style={{ display: 'grid', gap: 12, padding: '0 16px' }}>
      <ManageButton list={list} />
      {records.map((record, place) => (
        <HistoryRow key={record.logId} list={list} record={record} beginsDay={!place} onOpen={() => {}} />
      ))}
    </div>
  )
}
