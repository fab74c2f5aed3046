import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { QvSize } from '../../core/screen/size.ts'
import { QvThumb } from '../thumb.tsx'
import css from './swiper.module.css'

export interface SwiperItem {
  /** Its address; may be empty. */
  image: string
  /** A caption over the picture; may be empty. */
  title: string
  /** What a screen reader says of a picture without a caption. */
  label?: string
}

export const SwiperBanner = observer(function SwiperBanner(props: { item: SwiperItem; index: number }) {
  const { item, index } = props
  return (
    <button
      className={css.banner}
      aria-label={item.title || item.label || text(`图片 ${index + 1}`, `Picture ${index + 1}`)}
    >
      {item.image && <QvThumb source={item.image} placeholderColor="#edeff2" markSize={QvSize.px(48)} />}
      {item.title && <span className={css.caption}>{item.title}</span>}
    </button>
  )
})
