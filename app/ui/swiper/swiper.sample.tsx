/*
 * Shows the carousel with three, two and one banner, and with pictures that are missing; a tap
 * tells the index and title in a toast.
 */
import { QvToast } from '../../core/screen/toast.ts'
import { QvSwiper } from './swiper.tsx'

const picture = (scene: string) => `/api/pictures/${scene}/1/686x300.svg`
const banners = [
  { image: picture('harbour'), title: '晨雾里的第一班渡轮' },
  { image: picture('beach'), title: '' },
  {
    image: picture('stadium'),
    title: '椰风联赛今晚开球，三万名球迷把环岛路唱成一片海，交通部门提醒提前出门',
  },
]
const told = (item: { title: string }, index: number) => QvToast.show(`${index}: ${item.title}`)
const place = {
  height: 'calc(150 * var(--px))',
  margin: '0 calc(16 * var(--px))',
  borderRadius: 8,
  autoPlay: true,
  onTap: told,
}

export const Three = () => <QvSwiper {...place} items={banners} />
/**
 * Starts at the banner without a caption, so its index is 0 here.
 */
export const Two = () => <QvSwiper {...place} items={banners.slice(1)} />
export const One = () => <QvSwiper {...place} items={banners.slice(0, 1)} />
/**
 * An empty address draws no picture at all, while a dead one still goes to `QvThumb`.
 */
export const Missing = () => (
  <QvSwiper
    {...place}
    items={[
      { image: '', title: '没有图片的标题' },
      { image: '/api/nowhere.png', title: 'A picture that is gone' },
    ]}
  />
)
