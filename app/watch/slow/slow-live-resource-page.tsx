/*
 * Shows a channel's cover above two fixed notices, which say that no panorama can be opened and
 * that the data is for demonstration. The caller hands in the title and the cover's address; the
 * page asks for nothing and keeps no state of its own.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { BluePage } from '../../ui/page/blue-page.tsx'
import { LiveCover } from '../cards/live-cover.tsx'
import css from './slow-live-resource-page.module.css'

/** Stands where a channel's panorama would open. */
export const SlowLiveResourcePage = observer(function SlowLiveResourcePage(props: {
  title: string
  coverUrl: string
}) {
  return (
    <BluePage title={props.title} background="#f6f8fb">
      <div className={css.column}>
        <div className={css.cover}>
          <LiveCover address={props.coverUrl} />
        </div>
        <p className={css.notice}>
          {text('全景资源未配置，暂无法进入 VR 浏览。', "No panorama is set up, so VR isn't available yet.")}
        </p>
        <p className={css.hint}>
          {text(
            '当前为演示数据，接入接口后可在数据层配置 playUrl / panoramaUrl。',
            'This is demo data. Once the server is connected, playUrl / panoramaUrl can be set in the data layer.',
          )}
        </p>
      </div>
    </BluePage>
  )
})
