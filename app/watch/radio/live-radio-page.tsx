/*
 * Lays out the radio tab around one LiveRadio, which is handed to the card, the strip of stations
 * and the schedule, so all follow the same selection. Until a station is selected the page shows a
 * spinner or an offer to retry. Taps go back to that object: a tile selects a station, and pulling
 * the list down loads the lineup again. The card's guide button only scrolls to today's rows,
 * while the button above them opens the full guide in a sheet.
 */
import { observer } from 'mobx-react-lite'
import { useRef, type ReactNode } from 'react'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { text } from '../../core/language.ts'
import { useController } from '../../core/registry.ts'
import { LoadFailure } from '../../ui/status/load-failure.tsx'
import { QvPageLoading } from '../../ui/status/page-loading.tsx'
import { QvRefreshList } from '../../ui/refresh-list/refresh-list.tsx'
import { CentringRow } from '../../ui/centring-row.tsx'
import { ChannelIcon } from '../channels/channel-icon.tsx'
import { radioChannelLabel } from '../watch-copy.ts'
import type { WatchPageProps } from '../watch-pager.ts'
import { PlayerCard } from './card/player-card.tsx'
import { RadioLineTicker } from './line-ticker.tsx'
import css from './live-radio-page.module.css'
import { LiveRadio, type RadioProps } from './live-radio.ts'
import { ScheduleList } from './schedule/schedule-list.tsx'
import { openScheduleSheet } from './schedule/schedule-sheet.tsx'

/**
 * A function rather than a constant, so the language is asked for when the title is drawn and not
 * once at load.
 */
const stationsTitle = () => text('全省广播频率', 'Stations')

/** Live radio: the turntable, the stations and today's schedule. */
export const LiveRadioPage = observer(function LiveRadioPage({ pager }: WatchPageProps) {
  const radio = useController(() => new LiveRadio(pager))
  // The selection is checked before the loading state: as long as a station is selected, a refresh
  // or its failure leaves the page standing instead of swapping it for a spinner.
  if (radio.lineup.selected) return <Station radio={radio} />
  return (
    <div className={css.blank}>
      {radio.lineup.loading ? (
        <QvPageLoading />
      ) : (
        <LoadFailure onRetry={() => radio.lineup.load()} retryText={stationsTitle()} />
      )}
    </div>
  )
})

const Station = observer(function Station({ radio }: RadioProps) {
  // Both refs are empty until the page is mounted. They are read without a check in
  // scrollToSchedule, which must therefore run only from a tap, never while rendering.
  const list = useRef<HTMLDivElement>(null)
  const schedule = useRef<HTMLElement>(null)
  const openSchedule = () => openScheduleSheet(radio)
  const scrollToSchedule = () => {
    const box = list.current!
    // The distance is measured from the list's present position, hence scrollBy and not scrollTo.
    // With a list 800 px high whose top is at 100, and the section at 700, it scrolls 600 - 16 =
    // 584 px and leaves a gap of 16 px above the heading.
    const top = schedule.current!.getBoundingClientRect().top - box.getBoundingClientRect().top
    box.scrollBy({ top: top - 0.02 * box.clientHeight, behavior: 'smooth' })
  }
  return (
    <QvRefreshList scroller={list} onRefresh={() => radio.lineup.load()}>
      <div className={css.page}>
        <PlayerCard radio={radio} onGuide={scrollToSchedule} />
        <SectionHead icon="radio" title={stationsTitle()}>
          <span>{radio.lineup.channels.length + text('套官方直达', ' official')}</span>
        </SectionHead>
        <ChannelStrip radio={radio} />
        <section ref={schedule} className={css.schedule}>
          <SectionHead icon="schedule" title={text('今日节目单', 'Today')}>
            <button onClick={openSchedule}>{text('完整节目单', 'Full guide')}</button>
          </SectionHead>
          <ScheduleList radio={radio} programs={radio.lineup.today} className={css.rows} />
        </section>
      </div>
    </QvRefreshList>
  )
})

/**
 * The children take the end of the row: a count for the stations, a button for the schedule.
 */
function SectionHead(props: { icon: 'radio' | 'schedule'; title: string; children: ReactNode }) {
  return (
    <header className={css.head}>
      <ChannelIcon name={props.icon} size={18} />
      <h2>{props.title}</h2>
      {props.children}
    </header>
  )
}

/**
 * Tiles are keyed by place, so after a reload a tile is reused for whatever station stands there.
 * Its ticker has a key made of the lines and begins anew when they differ.
 */
const ChannelStrip = observer(function ChannelStrip({ radio }: RadioProps) {
  return (
    <CentringRow className={css.strip} selection={radio.lineup.selectedId}>
      {radio.lineup.channels.map(({ id, name, subtitleLines }, i) => {
        // Only this tile gets the programme on air, and the equaliser too while sound is playing.
        // The button's aria-label is the bare station name, so neither these nor the changing
        // lines alter what a screen reader calls it.
        const selected = id === radio.lineup.selectedId
        return (
          <button
            key={i}
            className={css.tile}
            aria-label={radioChannelLabel(name)}
            aria-pressed={selected}
            onClick={() => radio.select(id)}
          >
            <span className={css.name}>
              <b>{radioChannelLabel(name)}</b>
              {selected && radio.phase === 'playing' && <ChannelIcon name="equaliser" size={14} />}
            </span>
            <RadioLineTicker lines={subtitleLines} enabled={radio.shown} className={css.intro} />
            {selected && radio.onAir && (
              <span className={css.onAir}>
                <TranslatedText text={radio.onAir.menuName} />
              </span>
            )}
          </button>
        )
      })}
    </CentringRow>
  )
})
