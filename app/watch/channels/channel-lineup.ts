import { autorun, makeAutoObservable, observableRef, observableShallow, reaction, untracked } from 'mobx'
import { dayOf, isSameDay } from '../../core/formats/days.ts'
import { text } from '../../core/language.ts'
import { Latest } from '../../core/latest.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { AppLifecycle } from '../../phone/lifecycle.ts'
import { pause } from '../../phone/waiting.ts'
import type { ChannelGuide } from './channel-guide.ts'
import { scheduleNow, type ScheduledProgram } from './schedule.ts'

type Guide<Channel extends { id: string }> = Pick<
  ChannelGuide<Channel>,
  'fetchChannels' | 'todayMenuList' | 'scheduleForDay'
>

/** The page that shows a lineup. */
interface Host {
  readonly shown: boolean
  /** Somebody looks or listens, also while the app is hidden. */
  readonly inUse: boolean
  /** A new list has come: the page chooses among it. */
  onChannels(): void
}

/** What the TV page or the radio page lists: its channels with today's programmes, and the one selected. */
export class ChannelLineup<Channel extends { id: string }> {
  channels: Channel[] = []
  selectedId = ''
  /** Only while there is nothing to show. */
  loading = true
  /** Today's programmes by channel, and when they came. */
  menus = new Map<string, ScheduledProgram[]>()
  menusDay = new Date()
  /** Programmes have ended since, and the user is back to find their replays. */
  lacksReplays = false
  #guide: Guide<Channel>
  #host: Host
  #logName: string
  #load = new Latest()
  #renewing = false
  /** The channels whose evening before has been asked for. */
  #nights = new Set<string>()

  constructor(guide: Guide<Channel>, host: Host, logName: string) {
    this.#guide = guide
    this.#host = host
    this.#logName = logName
    makeAutoObservable(this, { channels: observableRef, menus: observableShallow })
  }

  get selected() {
    return this.channelOf(this.selectedId)
  }

  /** Today's programmes of the selected channel. */
  get today() {
    return this.menus.get(this.selectedId) ?? []
  }

  /** Moves on whenever one of them begins or ends, and at midnight; also while the app is hidden and plays on. */
  get now() {
    return scheduleNow(this.today, this.#host.inUse)
  }

  channelOf(id?: string) {
    return this.channels.find((channel) => channel.id === id)
  }

  /** Loads, and keeps up with the day until the answer is called. */
  follow() {
    const stops = [
      // Runs each minute, and so tries again after a failure.
      autorun(() => {
        const isNewDay = !isSameDay(this.menusDay, this.now)
        if ((isNewDay || this.lacksReplays) && this.#host.inUse) untracked(() => void this.#renew())
      }),
      autorun(() => {
        if (this.now.getHours() < 6 && this.#host.inUse) void this.#addNight(this.selectedId)
      }),
      reaction(() => this.#host.shown, this.#onReturn),
      AppLifecycle.listen(this.#onReturn),
    ]
    void this.load()
    return () => {
      for (const stop of stops) stop()
      this.#load.drop()
    }
  }

  #onReturn = () => {
    const hasEnded = ({ end }: ScheduledProgram) => this.menusDay < end && end <= new Date()
    const isSeen = this.#host.shown && AppLifecycle.inForeground
    if (isSeen) this.lacksReplays ||= [...this.menus.values()].some((programs) => programs.some(hasEnded))
  }

  /** The first load, its retry, and the pull. A failed pull keeps the page. */
  async load() {
    const isRefresh = this.channels.length > 0
    this.loading = !isRefresh
    try {
      const channels = await this.#load.run(this.#guide.fetchChannels())
      if (channels) this.take(channels, true)
      return undefined
    } catch (error) {
      console.debug(`[${this.#logName}] _load failed: ${error}`)
      this.loading = false
      if (isRefresh) QvToast.show(text('加载失败，请重试', "Couldn't load. Try again"))
      return 'failed'
    }
  }

  /** Fetches the schedules anew; what plays goes on if it is still listed. */
  async #renew() {
    if (this.#renewing || !this.channels.length) return
    this.#renewing = true
    // After midnight all phones of the region would ask at once, and a server whose clock is behind tells the old day.
    if (new Date().getHours() === 0) await pause(2000 + Math.random() * 13_000)
    const channels = await this.#guide.fetchChannels().catch(() => [])
    this.#renewing = false
    if (channels.length) this.take(channels, !channels.some(({ id }) => id === this.selectedId))
  }

  private take(channels: Channel[], chooseAnew: boolean) {
    this.loading = false
    this.channels = channels
    for (const { id } of channels) this.setToday(id, this.#guide.todayMenuList(id))
    this.menusDay = new Date()
    this.lacksReplays = false
    this.#nights.clear()
    if (chooseAnew) this.#host.onChannels()
  }

  /** Who starts the app at night has not seen the evening's list, which alone holds what still runs. */
  async #addNight(id: string) {
    const now = new Date()
    const hasBegun = ({ scheduleStart }: ScheduledProgram) => scheduleStart <= now
    if (this.#nights.has(id) || !this.channelOf(id) || this.menus.get(id)?.some(hasBegun)) return
    this.#nights.add(id)
    try {
      const evening = await this.#guide.scheduleForDay(id, dayOf(now, -1))
      this.setToday(id, this.menus.get(id) ?? [], evening)
    } catch {
      this.#nights.delete(id)
    }
  }

  /** A day's list begins at midnight: what has run since the evening before stays until it ends. */
  setToday(channelId: string, programs: ScheduledProgram[], before = this.menus.get(channelId) ?? []) {
    const now = new Date()
    const runsOn = ({ menuId, scheduleStart, scheduleEnd }: ScheduledProgram) =>
      scheduleStart < dayOf(now) &&
      now < scheduleEnd &&
      // A row without a length passes for a whole day.
      +scheduleEnd - +scheduleStart < 24 * 3_600_000 &&
      !programs.some((program) => program.menuId === menuId)
    const night = before.filter(runsOn)
    // Where it ends after midnight, what lists show is half an hour at most.
    const whole = night.map((program) => ({
      ...program,
      start: program.scheduleStart,
      end: program.scheduleEnd,
    }))
    this.menus.set(channelId, [...whole, ...programs])
  }
}
