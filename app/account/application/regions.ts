import { pause } from '../../phone/waiting.ts'
import { MineUnavailable } from '../mine-unavailable.ts'
import type { SelvoraApplyType } from './receipt.ts'

type SelvoraRegionKind = 'city' | 'district' | 'town' | 'provinceScope'

export interface SelvoraRegion {
  readonly id: string
  readonly name: string
  readonly kind: SelvoraRegionKind
  readonly parentId?: string
  /** What the next level is called; nothing where there is none. */
  readonly childLabel?: string
}

export const provinceScope: SelvoraRegion = {
  id: 'scope_province',
  name: 'Selvora省级 / 全省',
  kind: 'provinceScope',
}

export const regionsFailed = '地区加载失败，请重试'

const regions: SelvoraRegion[] = [
  { id: 'lanwan', name: '澜湾市', kind: 'city', childLabel: '区县' },
  { id: 'lanwan_jiaodong', name: '礁东区', kind: 'district', parentId: 'lanwan' },
  { id: 'lanwan_shanhu', name: '珊瑚区', kind: 'district', parentId: 'lanwan' },
  { id: 'qingyu', name: '青屿市', kind: 'city', childLabel: '区县' },
  { id: 'qingyu_yunxi', name: '云汐区', kind: 'district', parentId: 'qingyu' },
  { id: 'yefeng', name: '椰风市', kind: 'city', childLabel: '乡镇 / 街道' },
  { id: 'yefeng_yepo', name: '椰坡镇', kind: 'town', parentId: 'yefeng' },
]

/** The regions within a region; without one, the cities. */
export const regionsOf = (parentId?: string) => regions.filter((region) => region.parentId === parentId)

/** The built-in regions, answered as a server would. */
export const SelvoraApplyRegionRepository = {
  /** The lists that are made to fail. */
  debugFailKeys: new Set<'roots' | 'children'>(),

  /** Only an organisation may belong to the whole province. */
  async fetchRoots(type: SelvoraApplyType) {
    await ask('roots')
    return type === 'org' ? [provinceScope, ...regionsOf()] : regionsOf()
  },

  async fetchChildren(parentId: string) {
    await ask('children')
    return regionsOf(parentId)
  },
}

async function ask(list: 'roots' | 'children') {
  const fails = () => SelvoraApplyRegionRepository.debugFailKeys.has(list)
  if (!fails()) await pause(40)
  if (fails()) throw new MineUnavailable(regionsFailed)
}
