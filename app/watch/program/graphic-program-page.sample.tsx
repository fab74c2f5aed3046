/*
 * Shows the page live, upcoming and ended, each time from the same programme with a few fields
 * replaced by copyWith, which leaves the catalogue's entry as it is.
 */
import type { LiveProgramFields } from '../../content/live-program.ts'
import { GraphicProgramPage } from './graphic-program-page.tsx'
import { LivePageRepository } from './live-page-repository.ts'

const sample = (fields: LiveProgramFields) => () => (
  <div style={{ height: 520 }}>
    <GraphicProgramPage program={LivePageRepository.findById('cycling_stage')!.copyWith(fields)} />
  </div>
)

export const Live = sample({ summary: '全程 168 公里，终点设在东湾灯塔。' })
export const Upcoming = sample({ playStatus: 'upcoming' })
export const Ended = sample({ playStatus: 'ended' })
