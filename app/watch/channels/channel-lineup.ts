import { autorun, makeAutoObservable, observableRef, observableShallow, untracked } from 'mobx'
import { isSameDay } from '../../core/formats/days.ts'
import { text } from '../../core/language.ts'
import { Latest } from '../../core/latest.ts'
import { QvToast } from '../../core/screen/toast.ts'
import type { ChannelGuide } from './channel-guide.ts'
import { scheduleNow, type ScheduledProgram } from './schedule.ts'

type Guide<Channel extends { id: string }> = Pick<ChannelGuide<Channel>, 'fetchChannels' | 'todayMenuList'>

/** The page that shows a lineup. */
interface Host {
  /** Somebody looks or listens. */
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
  #guide: Guide<Channel>
  #host: Host
  #logName: string
  #load = new Latest()
  #renewing = false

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

  /** Moves on whenever one of them begins or ends, and at midnight. */
  get now() {
    return scheduleNow(this.today)
  }

  channelOf(id?: string) {
    return this.channels.find((channel) => channel.id === id)
  }

  /** Loads, and keeps up with the calendar until the answer is called. */
  follow() {
    const unfollow = autorun(() => {
      const isWanted = this.channels.length > 0 && this.#host.inUse
      if (isWanted && !isSameDay(this.menusDay, this.now)) untracked(() => void this.#renewDay())
    })
    void this.load()
    return () => {
      unfollow()
      this.#load.drop()
    }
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

  /** After midnight the schedules are new; what plays goes on if it is still listed. A failure waits for the next tick. */
  async #renewDay() {
    if (this.#renewing) return
    this.#renewing = true
    const channels = await this.#guide.fetchChannels().catch(() => [])
    this.#renewing = false
    if (channels.length) this.take(channels, !channels.some(({ id }) => id === this.selectedId))
  }

  private take(channels: Channel[], chooseAnew: boolean) {
    this.loading = false
    this.channels = channels
    this.menus = new Map(channels.map(({ id }) => [id, this.#guide.todayMenuList(id)]))
    this.menusDay = new Date()
    if (chooseAnew) this.#host.onChannels()
  }
}
