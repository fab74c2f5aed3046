/*
 * Swaps a rendered carousel's list three times while `a` moves through places 0, 2, 1 and 3. Each
 * reported index is looked up in the banners of the render that made the callback, so an index
 * lagging behind its list would name another id.
 */
import { observable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { expect, test } from 'vitest'
import { nextFrame, show } from '../../../tests/show.tsx'
import { HomeBannerCarousel } from './home-banner-carousel.tsx'

test('a fresh list tells of no banner but the one that shows', async () => {
  const ids = observable.box('abc')
  const told: string[] = []
  const Carousel = observer(() => {
    const banners = [...ids.get()].map((id) => ({
      id,
      title: id,
      image: '',
      externalLink: '',
      pubDate: '',
      playUrls: [],
      raw: {},
    }))
    const onPageChanged = (index: number) => void told.push(banners[index]!.id)
    return <HomeBannerCarousel banners={banners} onPageChanged={onPageChanged} onTap={() => {}} />
  })
  await show(<Carousel />)
  for (const list of ['xya', 'ya', 'bcda']) {
    ids.set(list)
    await nextFrame()
  }
  expect(new Set(told)).toEqual(new Set(['a']))
})
