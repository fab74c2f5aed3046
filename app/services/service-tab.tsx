import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef, useState } from 'react'
import { text } from '../core/language.ts'
import { useController } from '../core/registry.ts'
import { ImmersiveAnnotatedRegion } from '../core/screen/immersive-region.tsx'
import { QvSize } from '../core/screen/size.ts'
import { QvAd } from '../ui/ad/ad.tsx'
import { CentringRow } from '../ui/centring-row.tsx'
import { HomeContentStatus } from '../ui/status/content-status.tsx'
import { homeChannelRefreshHeader } from '../ui/refresh-list/channel-header.tsx'
import { QvRefreshList } from '../ui/refresh-list/refresh-list.tsx'
import blue from '../ui/tab-head/blue-head.module.css'
import { HomeTabHeadChannelTab } from '../ui/tab-head/channel-tab.tsx'
import { homeTabHead } from '../ui/tab-head/tab-head.ts'
import { ServiceAnchors } from './service-anchors.ts'
import { ServiceBlocks } from './service-blocks.ts'
import { CategoryBlock, RecommendBlock } from './service-sections.tsx'
import css from './service-tab.module.css'

/** The fourth main tab: the services in one column, under a blue head with an anchor for each category. */
export const ServiceTab = observer(function ServiceTab() {
  const blocks = useController(() => new ServiceBlocks())
  const [anchors] = useState(() => new ServiceAnchors(blocks))
  return (
    <ImmersiveAnnotatedRegion brightness="dark">
      <div className={blue.tab}>
        <ServiceHeader blocks={blocks} anchors={anchors} />
        {blocks.status ? (
          <div className={css.status}>
            <HomeContentStatus kind={blocks.status} onRetry={blocks.retry} />
          </div>
        ) : (
          <ServiceList blocks={blocks} anchors={anchors} />
        )}
      </div>
    </ImmersiveAnnotatedRegion>
  )
})

type Props = { blocks: ServiceBlocks; anchors: ServiceAnchors }

const ServiceHeader = observer(function ServiceHeader({ blocks, anchors }: Props) {
  const entries = [{ id: undefined, sname: text('推荐', 'Picks') }, ...blocks.sections]
  return (
    <header className={blue.head} style={{ height: homeTabHead.totalHeight }}>
      <h1 className={blue.title}>{text('服务', 'Services')}</h1>
      <CentringRow className={css.anchors} role="tablist" selection={`${blocks.activeId} ${entries.length}`}>
        {entries.map(({ id, sname }) => (
          <HomeTabHeadChannelTab
            key={id ?? '__recommend__'}
            label={sname}
            selected={id === blocks.activeId}
            unselectedOpacity={0.75}
            height="100%"
            onTap={() => anchors.select(id)}
          />
        ))}
      </CentringRow>
    </header>
  )
})

const px = (length: number) => `calc(${length} * var(--px))`

const ServiceList = observer(function ServiceList({ blocks, anchors }: Props) {
  const scroller = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => anchors.attach(scroller.current!), [anchors])
  useLayoutEffect(() => anchors.resized(), [anchors, blocks.sections])
  return (
    <QvRefreshList
      scroller={scroller}
      onRefresh={blocks.refresh}
      headerBuilder={homeChannelRefreshHeader}
      doneHoldDuration={0}
      insets={`${px(12)} ${px(16)} calc(var(--bar-room, 0px) + env(safe-area-inset-bottom) + ${px(16)})`}
    >
      <RecommendBlock block={blocks.recommended} />
      <QvAd
        grpSn="services_ad"
        displayMode="swiper"
        height={0.75 * Math.max((QvSize.width - QvSize.px(32)) / 3.2, QvSize.px(120))}
        margin={`${px(12)} 0 0`}
        borderRadius={px(12)}
        reloadKey={blocks.epoch}
      />
      {blocks.sections.map((section) => (
        <CategoryBlock key={section.id} section={section} onRetry={() => blocks.loadFirst(section.block)} />
      ))}
    </QvRefreshList>
  )
})
