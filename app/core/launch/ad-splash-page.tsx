/*
 * Shows the launch's ads as slides with dots and a skip button. The ad object holds the state:
 * mounting the page arms its watchdog, the first picture starts the countdown, and taps, swipes
 * and skips call back into it. As an observer, the page renders again when the index or the
 * countdown changes.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { ImmersiveAnnotatedRegion } from '../screen/immersive-region.tsx'
import { text } from '../language.ts'
import css from './ad-splash-page.module.css'
import type { OpenScreenAd } from './open-screen-ad.ts'
import { SkipButton } from './skip-button.tsx'
import { Slides } from './slides.tsx'
import { SplashWelcomeBackdrop } from './splash-page.tsx'

export const AdSplashPage = observer(function AdSplashPage({ ad }: { ad: OpenScreenAd }) {
  // Without this, a first picture that never loads would leave the page standing; the watchdog
  // completes the launch after 4000 ms.
  useEffect(() => ad.onAdPageMounted(), [ad])
  // The load event can come before the pixels do, so the timeout inside the frame callback moves
  // the call behind that frame's paint.
  const afterPaint = () => requestAnimationFrame(() => setTimeout(() => ad.onAdVisible()))
  const slides = ad.pictures.map((picture, i) => (
    <button
      key={i}
      className={css.ad}
      aria-label={ad.ads[i]?.name || text('广告', 'Ad')}
      onClick={() => ad.openAdTarget()}
    >
      <img
        className={css.picture}
        src={picture}
        onLoad={i ? undefined : afterPaint}
        onError={({ currentTarget }) => (currentTarget.hidden = true)}
        decoding="sync"
        draggable={false}
        alt=""
      />
    </button>
  ))
  return (
    <ImmersiveAnnotatedRegion brightness="dark">
      <SplashWelcomeBackdrop fallback="#fff" />
      <Slides slides={slides} onSelected={(index) => ad.selectAdPage(index)}>
        {slides.length > 1 && (
          <div className={css.dots}>
            {slides.map((_, i) => (
              <i key={i} className={i === ad.adIndex ? css.current : undefined} />
            ))}
          </div>
        )}
        <SkipButton
          label={text('跳过', 'Skip') + (ad.adVisible ? ` ${ad.adCountdown}s` : '')}
          onClick={() => ad.skipAd()}
        />
      </Slides>
    </ImmersiveAnnotatedRegion>
  )
})
