/*
 * Holds an ad back until its picture is decoded and its page lies on top, then hands a Panel to
 * the popup layer. AdPopup itself draws nothing: it has to stay mounted in the page, because its
 * place among the layers tells whether that page is covered.
 */
import { when } from 'mobx'
import { useEffect, useState, type CSSProperties } from 'react'
import { text } from '../../core/language.ts'
import type { Ad } from '../../core/launch/startup-ad.ts'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { awaitedPicture, pictureAddress } from '../../phone/pictures.ts'
import { Picture } from '../picture.tsx'
import { QvPopup } from '../modals/popup.tsx'
import css from './ad-popup.module.css'
import { openAd } from './ads.ts'

interface Props {
  ad: Ad
  borderRadius: CSSProperties['borderRadius']
}

/** Shows the ad that it is first given, once, as soon as the picture is there and nothing covers its page. */
export function AdPopup({ ad, borderRadius, waits }: Props & { waits?: () => boolean }) {
  const layer = useLayer()
  const [isLoaded, setLoaded] = useState(false)
  // Runs once, so a later ad doesn't replace the first. If the picture can't be decoded,
  // `isLoaded` stays false and no popup appears.
  useEffect(() => {
    const picture = awaitedPicture(pictureAddress(ad.image))
    picture.decode().then(
      () => setLoaded(true),
      (error: unknown) => console.debug(`预加载弹窗广告图片失败: ${error}`),
    )
  }, [])
  // MobX observes the layers and `waits`, but not React state, so the effect is set up anew when
  // `isLoaded` changes. `when` fires once at most, and the disposer it returns ends the waiting on
  // unmount.
  useEffect(
    () =>
      when(
        () => isLoaded && QvNavigator.layers.at(-1) === layer && !waits?.(),
        () => void QvPopup.show(<Panel ad={ad} borderRadius={borderRadius} />),
      ),
    [isLoaded],
  )
  return null
}

function Panel({ ad, borderRadius }: Props) {
  const open = () => {
    // Closed first, so that the popup isn't still there when the user returns. An ad without a
    // link does no more than close.
    QvPopup.close()
    openAd(ad)
  }
  return (
    <div className={css.panel}>
      <button aria-label={ad.name} onClick={open}>
        <Picture className={css.picture} style={{ borderRadius }} source={ad.image} />
      </button>
      <button className={css.close} aria-label={text('关闭', 'Close')} onClick={QvPopup.close}>
        <svg viewBox="0 0 26 26" aria-hidden="true">
          <path d="M13 2a11 11 0 1 0 0 22 11 11 0 0 0 0-22ZM9 9l8 8m0-8-8 8" />
        </svg>
      </button>
    </div>
  )
}
