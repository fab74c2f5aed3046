/*
 * Shows the user's circles on two tabs, one pane each for those joined and those founded.
 * `MineCircles` owns both panes and the tabs controller holds the chosen index; tabs and panes are
 * both built from `mine.panes`, so an index means the same in either. Each pane loads its own
 * circles once mounted. A circle opened from one pane is patched into both when its page hands it
 * back, so leaving it there also updates the joined pane and its count.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { useClosingWithUser } from '../../../account/whose-page.ts'
import { useController } from '../../../core/registry.ts'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { Page } from '../../../ui/page/page.tsx'
import { PagedListView } from '../../../ui/refresh-list/paged-list-view.tsx'
import { QvTabsController } from '../../../ui/tabs/tabs-controller.ts'
import { QvTabsView } from '../../../ui/tabs/tabs-view.tsx'
import { postIcons } from '../../posts/card/post-icons.ts'
import { SnapshotIcon } from '../../posts/card/post-pictures.tsx'
import { InterestMineCircleCard } from '../cards/circle-cards.tsx'
import { CircleIcon } from '../cards/circle-icon.tsx'
import { allowUserCreateCircle, openCircleList } from '../open-circle.ts'
import { Tab, TabList } from '../../../ui/tabs/tab-list.tsx'
import css from './mine-circles-page.module.css'
import { MineCircles, type InterestMinePane } from './mine-circles.ts'

/**
 * Keyed by a pane's relation, which the tab, the count and the empty note all look up: another
 * relation needs its entry here.
 */
const wording = {
  joined: { tab: '我加入的', counted: '已加入', none: '你还没有加入圈子' },
  created: { tab: '我创建的', counted: '已创建', none: '你还没有创建圈子' },
}

/** The circles that the user has joined and founded, on two tabs. */
export const InterestMineCirclesPage = observer(function InterestMineCirclesPage() {
  const mine = useController(() => new MineCircles())
  // Made in the state's initializer, so one controller lasts through all renders. A new one each
  // time would lose the selected tab.
  const [tabs] = useState(() => new QvTabsController())
  useClosingWithUser()
  // Is `false` where users may not found circles, and React draws nothing for that. The empty note
  // of the founded pane asks the same question, so both ways in appear or vanish together.
  const create = allowUserCreateCircle() && (
    <button className={css.create} onClick={mine.create}>
      <CircleIcon name="plus_blue" size={16} />
      建圈
    </button>
  )
  return (
    <Page
      title="我的圈子"
      titleClass={css.title}
      leading={<SnapshotIcon icon={postIcons.back} size={22} />}
      actions={create}
      trailingWidth={72}
      background="#f6f8fb"
    >
      <TabList className={css.tabs}>
        {mine.panes.map(({ relation }, index) => (
          <Tab
            key={relation}
            className={css.tab}
            selected={index === tabs.index}
            onClick={() => tabs.select(index)}
          >
            {wording[relation].tab}
          </Tab>
        ))}
      </TabList>
      <div className={css.panes}>
        <QvTabsView
          controller={tabs}
          itemCount={mine.panes.length}
          itemBuilder={(i) => <Pane mine={mine} pane={mine.panes[i]!} />}
        />
      </div>
    </Page>
  )
})

/**
 * One tab's grid, with its total above. An empty joined pane leads on to discovering circles, an
 * empty founded one to creating a circle if that is allowed. Opening and managing go the same way
 * through `mine.open` and differ only in `openManage`.
 */
const Pane = observer(function Pane({ mine, pane }: { mine: MineCircles; pane: InterestMinePane }) {
  const { relation } = pane
  // `MineCircles` fetches nothing when it starts, so without this the pane would stay unloaded.
  // `void` discards the promise, because React takes what an effect returns for its cleanup
  // function.
  useEffect(() => void pane.ensureLoaded(), [pane])
  return (
    <PagedListView
      list={pane}
      columns={2}
      columnGap="calc(12 * var(--px))"
      insets="calc(12 * var(--px)) calc(16 * var(--px)) calc(12 * var(--px) + env(safe-area-inset-bottom))"
      loadMoreDistance={120}
      noMoreText="已显示全部圈子"
      header={
        <p className={css.count}>
          {wording[relation].counted}
          <b> {pane.total} </b>个圈子
        </p>
      }
      waiting={<QvPageLoading />}
      failed={
        <div className={css.failed} role="alert">
          加载失败
          <button onClick={pane.refresh}>重试</button>
        </div>
      }
      empty={
        <div className={css.empty}>
          {wording[relation].none}
          {relation === 'joined' ? (
            <button onClick={() => openCircleList('discover')}>发现圈子</button>
          ) : (
            allowUserCreateCircle() && <button onClick={mine.create}>创建圈子</button>
          )}
        </div>
      }
    >
      {(circle) => (
        <div className={css.cell}>
          <InterestMineCircleCard
            circle={circle}
            onOpen={() => mine.open(circle)}
            onManage={() => mine.open(circle, { openManage: true })}
          />
        </div>
      )}
    </PagedListView>
  )
})
