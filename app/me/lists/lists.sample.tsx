/*
 * Renders the filter tabs, the skeleton cards and the failure note with fixed data, one export for
 * each state.
 */
import { useState } from 'react'
import { FilterTabs } from './filter-tabs.tsx'
import { ListFailure, SkeletonCards } from './mine-list-view.tsx'

function Tabs({ labels, pinFirst }: { labels: string; pinFirst?: boolean }) {
  // Has to equal one of the words in `labels`, as each label is its own key. Every string passed
  // here starts with it, so the first tab begins selected.
  const [selected, select] = useState('全部')
  const tabs = labels.split(' ').map((label) => ({ key: label, label }))
  return <FilterTabs tabs={tabs} selected={selected} onSelect={select} pinFirst={pinFirst} />
}

const kinds = '全部 资讯 视频 直播 广播 电视 VR 随手拍 圈子动态 爆料'

export const FewTabs = () => <Tabs labels="全部 已发布 审核中" />
export const ManyTabs = () => <Tabs labels={kinds} />
export const FirstTabPinned = () => <Tabs labels={kinds} pinFirst />
export const Waiting = () => <SkeletonCards count={2} height={156} />
export const Failed = () => <ListFailure onRetry={() => {}}>网络异常，请稍后重试</ListFailure>
