import { observer } from 'mobx-react-lite'
import { startTransition, useEffect, useMemo, useRef, useState } from 'react'
import { articlePage, trackManuscriptPlay } from '../../content/analytics/track.ts'
import type { TrackedArticle } from '../../content/analytics/tracked-article.ts'
import { text } from '../../core/language.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { QvVodPlayer } from '../../media/vod/vod-player.tsx'
import { useOnScreen } from '../../ui/on-screen.ts'
import { OutsideHtml } from '../../ui/outside-html/outside-html.tsx'
import { Picture } from '../../ui/picture.tsx'
import { openImagePreview } from '../../ui/pictures/open-image-preview.ts'
import css from './article-body.module.css'
import { articleHtmlBuildParts, picturePlace } from './body-parts.ts'
import type { ArticleHtmlVideoClip } from './video-clip.ts'

interface Props {
  html: string
  /** What the reports are told when one of its videos starts or stops. */
  tracked?: TrackedArticle
}

/** A video that is on the screen for less than this is only flying past. */
const stay = 300

/** An article's text as its editor styled it, with our own player for each video. */
export const ArticleHtmlBody = observer(function ArticleHtmlBody({ html, tracked }: Props) {
  const { parts, pictures } = useMemo(() => articleHtmlBuildParts(html), [html])
  const rules = AppRuntimeConfig.get('article_content_base_style')
  const preview = (picture: Element) => {
    const place = picture.getAttribute(picturePlace)
    if (place) void openImagePreview(pictures, Number(place))
  }
  return parts.map((part, place) =>
    'clip' in part ? (
      <VideoSlot key={`${place} ${part.clip.playUrl}`} clip={part.clip} tracked={tracked} />
    ) : (
      <OutsideHtml key={place} html={part.markup} rules={rules} onPicture={preview} />
    ),
  )
})

/** Holds a video's room; its player comes, and asks for the film, when the reader gets there. */
function VideoSlot({ clip, tracked }: { clip: ArticleHtmlVideoClip; tracked?: TrackedArticle }) {
  const slot = useRef<HTMLDivElement>(null)
  const [reached, setReached] = useState(false)
  const seen = useOnScreen(slot)
  const [aspect, setAspect] = useState(clip.aspect ?? 16 / 9)
  const [playing, setPlaying] = useState(false)

  useEffect(() => {
    if (!seen || reached) return
    const timer = setTimeout(() => startTransition(() => setReached(true)), stay)
    return () => clearTimeout(timer)
  }, [seen, reached])

  useEffect(() => {
    if (!playing || !tracked) return
    const report = () => trackManuscriptPlay(tracked, articlePage)
    report()
    return report
  }, [playing, tracked])

  return (
    // A keyboard stops here, and so brings the player.
    <div
      ref={slot}
      className={css.video}
      style={{ aspectRatio: aspect }}
      role="group"
      aria-label={text('视频', 'Video')}
      tabIndex={reached ? -1 : 0}
    >
      {reached ? (
        <QvVodPlayer
          url={clip.playUrl}
          cover={clip.coverUrl}
          onPlayStateChanged={setPlaying}
          onVideoAspect={(real) => Math.abs(real - aspect) >= 0.01 && setAspect(real)}
        />
      ) : (
        <Picture className={css.cover} source={clip.coverUrl ?? ''} loading="lazy" />
      )}
    </div>
  )
}
