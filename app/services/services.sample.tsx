import { useState } from 'react'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { ServicePlaceholderPage } from './placeholder-page.tsx'
import { ServiceBlock } from './service-blocks.ts'
import { CategoryBlock, RecommendBlock } from './service-sections.tsx'

const apps = ['政策查询', '天气查询', '一个很长很长很长的服务名称', '生活缴费', '交通出行'].map(
  (verTitle) => ({
    ...{ id: verTitle, verTitle, image: '' },
    ...{ val1: '', url1: '', val2: '' },
  }),
)

function Block({ sname, ...state }: Partial<ServiceBlock> & { sname?: string }) {
  const [block] = useState(() => Object.assign(new ServiceBlock(), state))
  if (!sname) return <RecommendBlock block={block} />
  return <CategoryBlock section={{ id: sname, sname, block }} onRetry={() => {}} />
}

export const Recommended = () => <Block apps={apps} />
export const Tiles = () => <Block sname="便民" apps={apps} />
export const Rows = () => <Block sname="政务" apps={apps} />
export const Waiting = () => <Block sname="出行" />
export const Empty = () => <Block sname="就业" loaded />
export const Failed = () => <Block sname="文旅" failure="network" />
export const NotConnected = () => (
  <button onClick={() => void QvNavigator.pushPage(<ServicePlaceholderPage />)}>服务详情</button>
)
