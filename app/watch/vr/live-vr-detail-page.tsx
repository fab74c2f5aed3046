import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { text } from '../../core/language.ts'
import { HomeContentStatus } from '../../ui/status/content-status.tsx'
import { TapToRetry } from '../../ui/status/load-failure.tsx'
import { LiveCover } from '../cards/live-cover.tsx'
import { Eye } from '../cards/live-grid-content-card.tsx'
import { LiveVrRepository } from './live-vr-repository.ts'
import { vrViewLabel } from './vr-cards.tsx'
import type { VrItem } from './vr-item.ts'
import { VrPage } from './vr-page.tsx'
import css from './vr-pages.module.css'

/** The page of a liked entry that can't be played. */
export const LiveVrDetailPage = observer(function LiveVrDetailPage({ id }: { id: string }) {
  const [found, setFound] = useState<VrItem | 'loading' | undefined>('loading')
  const load = async () => {
    setFound('loading')
    setFound(await LiveVrRepository.fetchItem(id).catch(() => undefined))
  }
  useEffect(() => void load(), [id])
  if (typeof found === 'object') return <VrStill item={found} />
  return (
    <VrPage title={text('全景', 'Panorama')}>
      {found ? <HomeContentStatus kind="loading" /> : <TapToRetry onRetry={load} />}
    </VrPage>
  )
})

export const VrStill = observer(function VrStill({ item }: { item: VrItem }) {
  const title = <TranslatedText text={item.title} />
  return (
    <VrPage title={title}>
      <article className={css.still}>
        <div className={css.cover}>
          <LiveCover address={item.coverUrl} />
        </div>
        <h2>{title}</h2>
        <p className={css.summary}>
          <TranslatedText text={item.summary} />
        </p>
        {item.viewCount > 0 && (
          <p className={css.views}>
            <Eye />
            {vrViewLabel(item)}
          </p>
        )}
        <p className={css.note}>
          {text('当前素材是普通图片，还不能旋转浏览全景。', 'This is a still image and cannot be rotated.')}
        </p>
      </article>
    </VrPage>
  )
})
