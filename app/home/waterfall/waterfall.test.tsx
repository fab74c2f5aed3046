import { observable } from 'mobx'
import { Observer } from 'mobx-react-lite'
import { expect, test } from 'vitest'
import { nextFrame, show } from '../../../tests/show.tsx'
import { QvSize } from '../../core/screen/size.ts'
import { HomeVideoCoverRatios } from './cover-ratios.ts'
import { cardHeight, coversIn, type WaterfallItem } from './waterfall-card.tsx'
import { Waterfall } from './waterfall.tsx'

const item = (id: string, more?: Partial<WaterfallItem>): WaterfallItem => ({
  id,
  title: '灯塔',
  cover: '',
  source: '',
  timeText: '',
  ...more,
})

async function showWaterfall(items: WaterfallItem[]) {
  const list = observable({ items, renewal: 1 }, {}, { deep: false })
  const box = await show(<Observer>{() => <Waterfall {...list} onOpen={() => {}} />}</Observer>)
  const column = (side: number) =>
    coversIn(box).flatMap((cover) =>
      Number(cover.box.getBoundingClientRect().left > 100) === side ? cover.id : [],
    )
  return { list, box, columns: () => [column(0), column(1)].map((ids) => ids.join('')) }
}

test('a card goes to the shorter column, and stays there when its cover turns out taller', async () => {
  // This picture is square.
  const first = [item('a', { cover: 'assets/avatar_default.png' }), item('b'), item('a'), item(''), item('c')]
  const { list, columns } = await showWaterfall(first)
  await expect.poll(() => HomeVideoCoverRatios.ratioFor('a')).toBe(1)
  list.items = [...first, item('d'), item('e')]
  await expect.poll(columns).toEqual(['ac', 'bde'])
  list.renewal++
  await expect.poll(columns).toEqual(['ad', 'bce'])
})

test('the heights by which cards are placed are those that they get', async () => {
  const items = [
    item('f', { title: '' }),
    item('g', { title: '渔船关掉了发动机，'.repeat(5), source: '海岛', timeText: '2024-05-01 10:00:00' }),
    item('h', { source: '海岛', coverRatio: 0.75 }),
  ]
  const { box } = await showWaterfall(items)
  await nextFrame()
  for (const cover of coversIn(box)) {
    const height = cover.box.parentElement!.getBoundingClientRect().height / QvSize.scale + 12
    expect(height).toBeCloseTo(cardHeight(items.find(({ id }) => id === cover.id)!), 0)
  }
})

test.for([
  [[0.3], 9 / 16],
  [[4], 16 / 9],
  [[Number.NaN], 16 / 9],
  [[1, 1.005], 1],
  [[1, 1.02], 1.02],
] as const)('covers measured as %s count as %s', ([measures, ratio]) => {
  for (const measure of measures) HomeVideoCoverRatios.remember(`${measures}`, measure)
  expect(HomeVideoCoverRatios.ratioFor(`${measures}`)).toBe(ratio)
})
