import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useImperativeHandle, useRef, type Ref } from 'react'
import { isFields } from '../../core/server/fields.ts'
import { editionText } from '../../core/home-edition.ts'
import { contentOf, revealTab, tabAt, useStripMotion } from './strip-motion.ts'
import { TabContent } from './tab-content.tsx'
import type { QvTabsController } from './tabs-controller.ts'
import { Tab, TabList } from './tab-list.tsx'
import css from './tabs.module.css'

/** A record of the server. */
type Tab = any
type Wanted = (tab: Tab) => boolean

/** Where the first tab that is wanted lies on the screen; undefined when there is none. */
export interface QvTabsState {
  containsTab(wanted: Wanted): boolean
  /** Brings it to the middle of the strip at once. */
  revealTab(wanted: Wanted): void
  /** Its label or icon. */
  contentRectFor(wanted: Wanted): DOMRect | undefined
  rectFor(wanted: Wanted): DOMRect | undefined
}

interface Props {
  /** Their `config` may name an `icon`, which shows in place of the label. */
  tabs: readonly Tab[]
  labelOf: (tab: Tab) => string
  controller: QvTabsController
  /** Told of each tab that becomes selected, and of each tap. */
  onChanged?: (index: number, config?: Record<string, unknown>) => void
  onMenuTap: () => void
  ref?: Ref<QvTabsState>
}

/** The strip of channels above a pager, for a dark backdrop; its bar follows the pager's swipes. */
export const QvTabs = observer(function QvTabs(props: Props) {
  const { tabs, labelOf, controller, onMenuTap } = props
  const strip = useRef<HTMLDivElement>(null)
  const bar = useRef<HTMLElement>(null)
  const selected = controller.within(tabs.length)
  const report = useEffectEvent((index: number) => props.onChanged?.(index, configOf(tabs[index])))
  useEffect(() => reaction(() => controller.within(tabs.length), report), [controller, tabs.length])
  useStripMotion(strip, bar, controller, tabs)
  useImperativeHandle(props.ref, () => geometry(strip.current!, tabs), [tabs])

  const tap = (index: number) => {
    controller.select(index)
    props.onChanged?.(index, configOf(tabs[index]))
  }
  return (
    <div className={css.tabs}>
      <div ref={strip} className={css.strip}>
        <TabList className={css.row}>
          {tabs.map((tab, i) => {
            const label = labelOf(tab)
            return (
              <Tab
                key={i}
                className={css.tab}
                selected={i === selected}
                aria-label={label}
                onClick={() => tap(i)}
              >
                <TabContent label={label} icon={configOf(tab)?.icon} />
              </Tab>
            )
          })}
          <i ref={bar} className={css.bar} />
        </TabList>
      </div>
      <button className={css.menu} aria-label={editionText('栏目', 'Channels')} onClick={onMenuTap}>
        <svg viewBox="0 0 22 22" aria-hidden="true">
          <path d="M3.5 5.5h15M3.5 11h15M3.5 16.5h15" />
        </svg>
      </button>
    </div>
  )
})

const configOf = (tab: Tab) => (isFields(tab?.config) ? tab.config : undefined)

function geometry(strip: HTMLElement, tabs: readonly Tab[]): QvTabsState {
  const find = (wanted: Wanted) => tabAt(strip, tabs.findIndex(wanted))
  return {
    containsTab: (wanted) => tabs.some(wanted),
    revealTab: (wanted) => revealTab(strip, tabs.findIndex(wanted)),
    contentRectFor: (wanted) => {
      const tab = find(wanted)
      return tab && contentOf(tab).getBoundingClientRect()
    },
    rectFor: (wanted) => find(wanted)?.getBoundingClientRect(),
  }
}
