/*
 * Opens a guide in which the user picks a channel and a day and acts on a programme. One
 * ScheduleBrowser is passed to all its parts: Choices changes the channel or the day, the browser
 * loads again, and Programs draws the result. slotOf decides what a tap on a row does. The browser
 * is made outside the component because its snapshot is read after the sheet has closed.
 */
import { observer } from 'mobx-react-lite'
import { useDeferredValue } from 'react'
import { TranslatedText } from '../../../content/translation/translated-text.tsx'
import { ArticleTextTranslator } from '../../../content/translation/article-text-translator.ts'
import { clockTime, isSameDay } from '../../../core/formats/days.ts'
import { text } from '../../../core/language.ts'
import { useController } from '../../../core/registry.ts'
import { QvSize } from '../../../core/screen/size.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { isWebAddress } from '../../../core/server/server-link.ts'
import { showActionSheet } from '../../../ui/modals/action-sheet.tsx'
import { QvDialog } from '../../../ui/modals/dialog.tsx'
import { LoadedView } from '../../../ui/status/loaded-view.tsx'
import { PageNote } from '../../../ui/status/page-note.tsx'
import { CentringRow } from '../../../ui/centring-row.tsx'
import { showSheet } from '../../../ui/modals/sheet.tsx'
import type { Slot } from '../../channels/slots.ts'
import { tvChannelLabel, tvScheduleDayLabel } from '../../watch-copy.ts'
import type { LiveTv, TvProps } from '../live-tv.ts'
import { LiveChannelLogos } from '../logo-row.tsx'
import { ChannelIcon } from '../../channels/channel-icon.tsx'
import { ProgramList } from '../../channels/program-list.tsx'
import { ScheduleBrowser } from './schedule-browser.ts'
import css from './schedule-sheet.module.css'
import { SheetHeader } from './sheet-header.tsx'
import { replaySlot, reservationSlot } from './slot-actions.ts'
import { programOnAir, statusOf, type TvProgram, type TvSlotStatus } from './tv-slots.ts'

/** Opens the sheet under the pinned player. However it closes, the page takes over the day that it showed. */
export async function openScheduleSheet(tv: LiveTv) {
  // The flag also keeps a second sheet from opening. It is set before the wait and cleared once
  // the sheet has closed.
  if (tv.pager.schedulePinned) return
  const browser = new ScheduleBrowser(tv)
  tv.pager.schedulePinned = true
  await showSheet((close) => <TvScheduleSheet tv={tv} browser={browser} onClose={() => close()} />, {
    duration: 160,
    shade: '#00000042',
  })
  tv.pager.schedulePinned = false
  // The snapshot's programs can be undefined when the sheet closes before the day has loaded.
  await tv.applyScheduleSnapshot(browser.snapshot)
}

interface Props extends TvProps {
  browser: ScheduleBrowser
  onClose: () => void
}

const TvScheduleSheet = observer(function TvScheduleSheet(props: Props) {
  const { tv, onClose } = props
  // Ties the browser to the component's life: onInit begins to follow the channel and the day, and
  // onClose ends that.
  useController(() => props.browser)
  // The first frame shows no more than the sheet's edge.
  const filled = useDeferredValue(true, false)
  // The height of a 16:9 player as wide as the screen less its margin. If px(12) is 12, a screen
  // of 396 by 800 gives 384 * 9 / 16 = 216, which is under 440, so the sheet starts 222px below
  // the safe area. At 812 by 375 it gives 450, above 206.25, so the sheet starts at 20%.
  const playerBottom = ((QvSize.width - QvSize.px(12)) * 9) / 16
  // A phone on its side has no room under the player.
  const top =
    playerBottom < QvSize.height * 0.55 ? `calc(env(safe-area-inset-top) + ${playerBottom + 6}px)` : '20%'
  return (
    <div
      className={css.sheet}
      style={{ top }}
      role="dialog"
      aria-modal="true"
      aria-label={text('节目单', 'Guide')}
    >
      <SheetHeader title={tvChannelLabel(tv.lineup.selected?.name ?? '')} onClose={onClose} />
      {filled && <Choices {...props} />}
      <Programs {...props} />
    </div>
  )
})

/**
 * The two rows differ in reach. A logo calls tv.select and changes the page's channel at once,
 * while a day changes only the browser until the sheet closes.
 */
const Choices = observer(function Choices({ tv, browser }: Props) {
  return (
    <>
      <LiveChannelLogos tv={tv} className={css.logos} />
      <CentringRow className={css.days} selection={browser.day}>
        {browser.days.map((day) => (
          <button key={+day} aria-pressed={isSameDay(day, browser.day)} onClick={() => browser.pickDay(day)}>
            <b>{tvScheduleDayLabel(day)}</b> {day.getMonth() + 1}/{day.getDate()}
          </button>
        ))}
      </CentringRow>
    </>
  )
})

const Programs = (props: Props) => (
  <LoadedView load={props.browser.programs}>
    {(programs) => <Day {...props} programs={programs} />}
  </LoadedView>
)

const Day = observer(function Day(props: Props & { programs: TvProgram[] }) {
  const { tv, browser, programs } = props
  if (!programs.length) return <PageNote>{text('暂无节目单', 'No schedule')}</PageNote>
  // The time is the browser's, derived from the programmes that it loaded itself, and not the
  // lineup's clock.
  const onAir = programOnAir(programs, browser.now)
  // On a day with nothing on air, only a replay can supply the watched id.
  const watched = (tv.replayProgram ?? onAir)?.menuId
  return (
    <ProgramList className={css.rows} around={onAir ? programs.indexOf(onAir) : 0}>
      {programs.map((program, i) => (
        <ProgramRow
          key={i}
          {...props}
          program={program}
          status={statusOf(program, browser.now)}
          onAir={program === onAir}
          watched={program.menuId === watched}
        />
      ))}
    </ProgramList>
  )
})

interface Row extends Props {
  program: TvProgram
  /** Given, so that the clock's tick draws only the rows that change. */
  status: TvSlotStatus
  onAir: boolean
  watched: boolean
}

const ProgramRow = observer(function ProgramRow(row: Row) {
  const { tv, program, onAir, watched } = row
  // A muted slot may still have a tap; it is merely styled like an idle one.
  const { label, onTap, muted } = slotOf(row)
  // The details have a button of their own, so they can be opened even where the slot is disabled.
  // On the row that is both watched and on air the wave replaces the text, and the label moves to
  // aria-label.
  return (
    <li className={css.row} data-on-air={onAir} aria-current={watched}>
      <button className={css.slot} disabled={!onTap} onClick={onTap}>
        <time>{clockTime(program.start)}</time>
        <span className={css.name}>
          <TranslatedText text={program.menuName} />
        </span>
        {watched && onAir ? (
          <span
            className={css.wave}
            data-playing={tv.session.player.wantsToPlay}
            role="img"
            aria-label={label}
          >
            <ChannelIcon name="equaliser" size={18} />
          </span>
        ) : (
          <span className={onTap && !muted ? css.action : css.idle}>{label}</span>
        )}
      </button>
      <button
        className={css.more}
        aria-label={text('更多', 'More')}
        onClick={() => void offerDetails(program)}
      >
        <ChannelIcon name="more" size={20} />
      </button>
    </li>
  )
})

/**
 * Only the live case closes the sheet from here; starting a replay or reserving does not call
 * onClose.
 */
function slotOf({ tv, program, status, onAir, watched, onClose }: Row): Slot {
  if (watched) return { label: onAir ? text('直播中', 'Live') : text('回放中', 'Replaying') }
  if (onAir) {
    const watch = () => {
      // The programme carries its own channel id, which the lineup may not know. The early return
      // then leaves the sheet open, so the user can choose something else.
      if (!tv.lineup.channelOf(program.chanelId))
        return QvToast.show(text('切换频道失败', "Couldn't switch channels"))
      // With the channel already selected there is nothing to switch, and backToLive is what
      // leaves a replay.
      if (program.chanelId === tv.lineup.selectedId) tv.backToLive()
      else tv.select(program.chanelId)
      onClose()
    }
    return { label: text('直播', 'Live'), onTap: watch }
  }
  if (status === 'upcoming') return reservationSlot(program, tv.lineup.selected?.name ?? '')
  // Takes whatever is not upcoming: ended programmes, and a live one that overlaps the first on
  // air.
  return replaySlot(program, () => {
    // The address is tested on the tap and not for the label, so a row can offer a replay and
    // still answer with the toast.
    if (isWebAddress(program.m3u8Url)) tv.beginReplay(program)
    else QvToast.show(text('暂无回看资源', 'No replay for this'))
  })
}

async function offerDetails({ menuName, start, end }: TvProgram) {
  const title = text('节目详情', 'Details')
  // The details follow only after the single choice is taken; a falsy result ends here.
  if (!(await showActionSheet([{ choice: 'detail', label: title }]))) return
  // A missing or empty translation falls back to the name as published.
  const name = text(menuName, ArticleTextTranslator.instance.peek(menuName) || menuName)
  const details = `${name}\n${clockTime(start)} - ${clockTime(end)}`
  await QvDialog.alert(text('关闭', 'Close'), details, { title, dismissible: true })
}
