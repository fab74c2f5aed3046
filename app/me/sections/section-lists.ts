/*
 * Supplies the rows for a section, whatever its kind, in one shape of four texts. Points are read
 * from the score repository and mapped to that shape, while the other keys are looked up in the
 * fixed rows here after a short pause. A key without rows gives an empty list, not an error.
 */
import { placeholderPause } from '../../account/mine-repository.ts'
import { MineScoreRepository } from '../points/score-repository.ts'

export interface MineListItem {
  id: string
  title: string
  subtitle: string
  trailing: string
}

const row = (id: string, title: string, subtitle: string, trailing: string) => ({
  id,
  title,
  subtitle,
  trailing,
})

const samples = new Map<string, MineListItem[]>([
  [
    'favorites',
    [
      row('f1', '环岛旅游公路迎来客流高峰', 'Selvora日报', '图文'),
      row('f2', 'Selvora新闻联播', 'Selvora卫视', '视频'),
      row('f3', '走进热带雨林 Into the Rainforest', 'Tidewell 国际', '双语'),
    ],
  ],
  [
    'coupons',
    [
      row('c1', '文旅体验券', '有效期至 2026-12-31', '可用'),
      row('c2', '商城满减券', '有效期至 2026-11-30', '可用'),
      row('c3', '观影兑换券', '有效期至 2026-10-31', '可用'),
    ],
  ],
  ['dutyfree', [row('d1', '免税购物预约', '待核销', '待核销')]],
])

/** The rows of a section. Only the points come from the server; most sections have none yet. */
export async function fetchSectionList(key: string): Promise<MineListItem[]> {
  if (key === 'points') return fetchPointLedger()
  await placeholderPause()
  return samples.get(key) ?? []
}

async function fetchPointLedger() {
  // Asks for the first page alone, so the rows go no further than that page.
  const { items } = await MineScoreRepository.fetchPage(1)
  return items.map(({ id, reason, time, amountLabel }) => row(id, reason, time, amountLabel))
}
