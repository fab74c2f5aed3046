import { isFields } from '../../core/server/fields.ts'
import { QvHttp } from '../../core/server/http.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { formatChannel, homeHotIndex, type HomeChannel } from './channel-map.ts'
import {
  isFixedChannel,
  mergeHomeChannelCatalog,
  SavedChannels,
  type HomeChannelSnapshot,
} from './channel-snapshot.ts'

export interface HomeChannelLoadResult {
  snapshot: HomeChannelSnapshot
  /** The server failed, and what was known before stands in. */
  fromCache: boolean
}

type OnCache = (snapshot: HomeChannelSnapshot) => void

/** The channels as last loaded in this run. What the user has saved, in whichever window, goes before them. */
let loaded: HomeChannelSnapshot | undefined
let running: Promise<HomeChannelLoadResult> | undefined

const remembered = () =>
  SavedChannels.value ?? (loaded?.active.length || loaded?.removed.length ? loaded : undefined)

/** The list of the home page's channels, in the order that the user chose. */
export const HomeChannelService = {
  isFixedChannel,

  /** Hands over what is known before asking the server. Callers at the same time share one request. */
  loadChannels(onCache?: OnCache): Promise<HomeChannelLoadResult> {
    const known = remembered()
    if (known) onCache?.(known)
    running ??= load().finally(() => (running = undefined))
    return running
  },

  async reuseOrLoad(onCache?: OnCache): Promise<HomeChannelLoadResult> {
    const { memory } = HomeChannelService
    return memory ? { snapshot: memory, fromCache: false } : HomeChannelService.loadChannels(onCache)
  },

  /** The tabs as far as they are known without the server. */
  peek: () => (SavedChannels.value ?? loaded)?.active ?? [],

  /** Nothing before the first load. */
  get memory() {
    return loaded && (SavedChannels.value ?? loaded)
  },

  get hasUserPreference() {
    return SavedChannels.value !== undefined
  },

  /** Fails where the storage refuses them. */
  async saveChannels(active: HomeChannel[], removed: HomeChannel[]) {
    if (!SavedChannels.save({ active, removed })) throw new Error('The channels were not stored')
  },

  /** Back to the server's own order. What the user saved goes only once the server has answered. */
  async resetToRemote(): Promise<HomeChannelLoadResult> {
    await running?.catch(() => {})
    const server = await HomeChannelService.fetchFromApi()
    loaded = mergeHomeChannelCatalog(nothing, server)
    SavedChannels.remove()
    return { snapshot: loaded, fromCache: false }
  },

  async fetchFromApi(): Promise<HomeChannel[]> {
    await AppRuntimeConfig.ensure('首页频道')
    const root = AppRuntimeConfig.get('home_root_catid') ?? ''
    if (!root || root === '0') {
      console.debug('[HOME] 频道跳过 home_root_catid 为空')
      throw AppRuntimeConfig.failure ?? new Error('home_root_catid 为空')
    }
    return fetchSubjects(root, '频道响应缺少 list')
  },

  /** The channels below any subject. */
  async fetchFormattedByParent(parent: string, label: string): Promise<HomeChannel[]> {
    const id = parent.trim()
    if (!id || id === '0') {
      console.debug(`[HOME] 子栏目跳过 ${label} paSubId 为空`)
      throw new Error('paSubId 为空')
    }
    return fetchSubjects(id, '子栏目响应缺少 list')
  },
}

const nothing: HomeChannelSnapshot = { active: [], removed: [] }

async function load(): Promise<HomeChannelLoadResult> {
  try {
    const server = await HomeChannelService.fetchFromApi()
    loaded = mergeHomeChannelCatalog(nothing, server)
    if (!server.length) {
      console.debug('[HOME] 频道列表为空')
      return { snapshot: loaded, fromCache: false }
    }
    // An order saved while the request was on its way counts.
    const saved = SavedChannels.value
    const snapshot = saved ? mergeHomeChannelCatalog(saved, server) : loaded
    const [first] = snapshot.active
    if (first && homeHotIndex(snapshot.active) < 0) {
      console.debug(`[HOME] 热点映射异常，回退第一个频道 ${first.catid} ${first.catname}`)
    }
    if (saved) SavedChannels.save(snapshot)
    return { snapshot, fromCache: false }
  } catch (error) {
    console.debug(`[HOME] 频道列表失败 ${error}`)
    const known = remembered()
    if (!known) throw error
    loaded = known
    return { snapshot: known, fromCache: true }
  }
}

async function fetchSubjects(paSubId: string, missing: string) {
  const data = { subType: 'article', paSubId }
  const { list } = await QvHttp.get('/vrk-web/tv_news/get_subjects2', { data })
  if (!Array.isArray(list)) throw new Error(missing)
  const channels: HomeChannel[] = []
  for (const subject of list.filter(isFields)) {
    const channel = formatChannel(subject, channels.length)
    if (channel.catid) channels.push(channel)
  }
  return channels
}
