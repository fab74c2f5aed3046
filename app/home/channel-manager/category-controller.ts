import { makeAutoObservable, observableRef } from 'mobx'
import { text } from '../../core/language.ts'
import { Registry, type Controller } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { Haptics } from '../../phone/haptics.ts'
import { QvDialog } from '../../ui/modals/dialog.tsx'
import type { HomeChannel } from '../channels/channel-map.ts'
import type { HomeChannelSnapshot } from '../channels/channel-snapshot.ts'
import { HomeChannelService } from '../channels/home-channel-service.ts'
import { HomeEditionController } from '../../core/home-edition.ts'
import { HomeTabController } from '../home-tab-controller.ts'

const idsOf = (channels: HomeChannel[]) => channels.map((channel) => channel.catid)

const loadFailedText = () => text('加载栏目失败，请稍后重试', "Couldn't load channels")

/** The user's arrangement of the home page's channels; it counts once it is saved. */
export class CategoryController implements Controller {
  /** The home page's tabs in their order. */
  mine: HomeChannel[] = []
  /** The channels that the user took away, the latest first. */
  more: HomeChannel[] = []
  loading = true
  loadFailed = false
  editing = false
  saving = false
  resetting = false
  /** The user saved an arrangement, which can be reset. */
  hasUserPreference = false
  #saved: HomeChannelSnapshot = { active: [], removed: [] }
  #closed = false
  #closePage: () => void

  constructor(closePage: () => void) {
    this.#closePage = closePage
    makeAutoObservable(this, { mine: observableRef, more: observableRef })
    if (HomeChannelService.memory) this.take(HomeChannelService.memory)
  }

  onInit() {
    if (this.loading) void this.load()
  }

  onClose() {
    this.#closed = true
  }

  get isDirty() {
    const { active, removed } = this.#saved
    return `${idsOf(this.mine)};${idsOf(this.more)}` !== `${idsOf(active)};${idsOf(removed)}`
  }

  private get isEmpty() {
    return !this.mine.length && !this.more.length
  }

  async load() {
    if (this.isEmpty) this.loading = true
    this.loadFailed = false
    try {
      const { snapshot, fromCache } = await HomeChannelService.reuseOrLoad((known) => this.take(known))
      if (this.#closed) return
      this.take(snapshot)
      if (fromCache) this.failLoading()
    } catch {
      if (!this.#closed) this.failLoading()
    }
  }

  /** Takes a list that has arrived, unless the user is busy with the one that shows. */
  private take(split: HomeChannelSnapshot) {
    if (!this.#closed && !this.isDirty && !this.editing) this.assign(split)
    this.loading = false
  }

  private failLoading() {
    this.loading = false
    if (this.isEmpty) this.loadFailed = true
    else QvToast.show(loadFailedText())
  }

  private assign(split: HomeChannelSnapshot) {
    this.#saved = split
    this.mine = split.active
    this.more = split.removed
    this.hasUserPreference = HomeChannelService.hasUserPreference
  }

  enterEditing() {
    if (this.editing) return
    Haptics.selection()
    this.editing = true
  }

  /** A home page needs at least one channel. */
  canRemove(channel: HomeChannel) {
    return !HomeChannelService.isFixedChannel(channel) && this.mine.length > 1
  }

  removeByCatid(catid: string) {
    const channel = this.mine.find((other) => other.catid === catid)
    if (!channel || !this.canRemove(channel)) return
    Haptics.selection()
    this.mine = this.mine.filter((other) => other !== channel)
    this.more = [channel, ...this.more]
  }

  /** Puts the channel back at the end; whoever does that is arranging. */
  restoreByCatid(catid: string) {
    const channel = this.more.find((other) => other.catid === catid)
    if (!channel) return
    Haptics.selection()
    this.editing = true
    this.more = this.more.filter((other) => other !== channel)
    this.mine = [...this.mine, channel]
  }

  onReorder(mine: HomeChannel[]) {
    this.mine = mine
  }

  openChannel(catid: string) {
    Registry.find(HomeTabController)?.openChannel(catid)
    // The English edition covers the channels, and opens this page as well.
    HomeEditionController.showChinese()
    this.#closePage()
  }

  async save() {
    if (this.saving || this.resetting) return
    if (this.isDirty && !(await this.store())) return
    this.editing = false
    this.#closePage()
  }

  private async store() {
    this.saving = true
    try {
      const split = { active: this.mine, removed: this.more }
      await HomeChannelService.saveChannels(split.active, split.removed)
      this.assign(split)
      return true
    } catch {
      QvToast.show(text('保存失败，请重试', "Couldn't save. Try again."))
      return false
    } finally {
      this.saving = false
    }
  }

  async resetToRemote() {
    if (this.resetting || this.saving) return
    const content = text(
      '将清除本地栏目顺序与显隐，恢复为默认配置。',
      'This clears your local channel order and visibility, and restores the server defaults.',
    )
    const agreed = await QvDialog.confirm(text('重置', 'Reset'), content, {
      title: text('重置栏目？', 'Reset channels?'),
      cancelText: text('取消', 'Cancel'),
      barrierDismissible: true,
    })
    if (!agreed || this.#closed) return
    this.resetting = true
    try {
      const { snapshot } = await HomeChannelService.resetToRemote()
      this.assign(snapshot)
      this.editing = false
    } catch {
      if (!this.#closed) QvToast.show(loadFailedText())
    } finally {
      this.resetting = false
    }
  }

  /** The way out of the page, past the question what becomes of changes. */
  async leave() {
    if (await this.confirmDiscard()) this.#closePage()
  }

  private async confirmDiscard() {
    if (!this.isDirty) return true
    const content = text('你对栏目的调整尚未保存，确定要离开吗？', "Channel changes aren't saved.")
    return QvDialog.confirm(text('放弃', 'Discard'), content, {
      title: text('放弃修改？', 'Discard changes?'),
      cancelText: text('继续编辑', 'Keep editing'),
      barrierDismissible: true,
    })
  }
}
