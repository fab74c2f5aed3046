/*
 * Puts up a sheet with a preview of an article, the channels by which it can leave and a button
 * that copies its link. A ShareSheetController is made for each sheet; taps go to it, and the
 * observer components redraw as its phase, busy channel, cover and poster change. Once there is a
 * poster, it takes the place of the preview in the same sheet, and the tile that made it becomes
 * the one that saves it. When the sheet has closed, the controller is disposed of and another
 * sheet may open.
 */
import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef, useState, type ReactNode } from 'react'
import { text } from '../../core/language.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { Picture } from '../../ui/picture.tsx'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import { showSheet } from '../../ui/modals/sheet.tsx'
import type { ArticleShareChannelAction } from './article-share-service.ts'
import type { Poster } from './poster.ts'
import { resolveSharePreviewCover, type AppShareData } from './share-data.ts'
import { ShareSheetController, type OnShareFinished } from './share-sheet-controller.ts'
import css from './share-sheet.module.css'

type Options = Omit<AppShareData, 'url' | 'title'> & { onShareFinished?: OnShareFinished }
type Props = { sheet: ShareSheetController }

/**
 * Shared by the whole module, since callers don't know of each other.
 */
let isOpen = false

/** Offers the ways in which a link can leave the app, and ends when the sheet has closed. One sheet at a time. */
export function showAppShareSheet(url: string | undefined, title: string, options: Options = {}) {
  const { onShareFinished, ...data } = options
  return showAppShareSheetData({ ...data, url, title }, onShareFinished)
}

async function showAppShareSheetData(data: AppShareData, onShareFinished?: OnShareFinished) {
  // A call while a sheet is open resolves at once; its data is dropped and its callback is never
  // called.
  if (isOpen) return
  const sheet = new ShareSheetController(data, onShareFinished)
  // Set before the first await, so that a second call in the same tick is already turned away.
  isOpen = true
  try {
    await showSheet((close) => <AppShareSheet sheet={sheet} onClose={() => close()} />)
  } finally {
    // Also reached when showing the sheet fails; otherwise the flag would stay up and no sheet
    // could open again.
    isOpen = false
    sheet.dispose()
  }
}

/**
 * The sources are bundled as text and are there at the first render. A glyph called close is
 * looked up as ./glyph/share_close.svg, so the names passed to Glyph must match the files.
 */
const glyphs = import.meta.glob<string>('./glyph/*.svg', {
  query: '?raw',
  import: 'default',
  eager: true,
})

/** Written into the page: as pictures they would each open a document, and come in after the sheet. */
const Glyph = ({ name, size, className }: { name: string; size: number; className?: string }) => (
  <i
    className={className}
    style={{ width: size, height: size }}
    aria-hidden="true"
    dangerouslySetInnerHTML={{ __html: glyphs[`./glyph/share_${name}.svg`]! }}
  />
)

const AppShareSheet = observer(function AppShareSheet({ sheet, onClose }: Props & { onClose: () => void }) {
  const heading = sheet.poster ? '分享海报' : '分享至'
  // Measured anew only when the poster changes, not at other renders.
  const upper = useGrowth(sheet.poster)
  return (
    <div className={css.sheet} role="dialog" aria-modal="true" aria-label={heading}>
      <div ref={upper} className={css.upper}>
        <header className={css.header}>
          <h2>{heading}</h2>
          <button aria-label={text('关闭', 'Close')} onClick={onClose}>
            <Glyph name="close" size={18} />
          </button>
        </header>
        {sheet.poster ? <AppSharePosterCard poster={sheet.poster} /> : <Preview sheet={sheet} />}
      </div>
      <div className={css.lower}>
        <Channels sheet={sheet} />
        <button className={css.copy} onClick={() => void sheet.onCopyLink(onClose)}>
          <Glyph name="copy_link" size={18} />
          复制链接
        </button>
      </div>
    </div>
  )
})

/** When new content makes the upper part taller, it rises from behind the channels, which stay under the finger. */
function useGrowth(content: unknown) {
  const box = useRef<HTMLDivElement>(null)
  const height = useRef(0)
  useLayoutEffect(() => {
    // Zero at the first run, so the sheet doesn't animate as it opens. If the part grows from 200
    // to 500 pixels, it starts 300 lower and slides up into place; if it shrinks, just the new
    // height is kept. As a layout effect this runs before the browser paints, so the new content
    // isn't seen in its final place first.
    const before = height.current
    height.current = box.current!.offsetHeight
    if (!before || before >= height.current) return
    box.current!.animate(
      { transform: [`translateY(${height.current - before}px)`, 'none'] },
      { duration: 300, easing: 'cubic-bezier(0.215, 0.61, 0.355, 1)' },
    )
  }, [content])
  return box
}

const Preview = observer(function Preview({ sheet: { cover, title, summary } }: Props) {
  return (
    <div className={css.preview}>
      <ShareCover cover={cover} />
      <div className={css.words}>
        {title && <h3>{title}</h3>}
        {summary && <p>{summary}</p>}
      </div>
    </div>
  )
})

/** The cover; in place of a broken one the configured default, and after that a sign. */
function ShareCover({ cover }: { cover: string }) {
  // Set by whichever picture loads, the cover or the default one, and never taken back; it removes
  // the progress ring.
  const [hasShown, setShown] = useState(false)
  const standard = resolveSharePreviewCover()
  // What is passed as instead stands in for a source that fails, so nesting makes the chain of
  // cover, default and sign. A cover that already is the default goes straight to the sign and
  // isn't tried twice.
  const picture = (source: string, instead: ReactNode) => (
    <Picture source={source} instead={instead} onLoad={() => setShown(true)} />
  )
  const sign = (
    <span className={css.sign}>
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <rect x="3" y="4" width="18" height="16" rx="2.5" />
        <path d="m4 17 5-5 4 4 2.5-2.5L20 18M15.5 9h0" />
      </svg>
    </span>
  )
  return (
    <div className={css.cover}>
      {!hasShown && /^https?:/.test(cover) && <ProgressRing size={15} />}
      {picture(cover, standard === cover ? sign : picture(standard, sign))}
    </div>
  )
}

/** Shows the very drawing that is shared. */
function AppSharePosterCard({ poster }: { poster: Poster }) {
  const place = useRef<HTMLDivElement>(null)
  // The canvas is moved into the page, not copied, so whatever is drawn on it later shows without
  // a render. React runs the layout effects of children before those of their parents, so the
  // canvas is in place when useGrowth measures the height.
  useLayoutEffect(() => place.current!.replaceChildren(poster.canvas), [poster])
  return <div ref={place} className={css.poster} tabIndex={0} />
}

const Channels = observer(function Channels({ sheet }: Props) {
  // A tile isn't disabled during a share, it is just marked as busy. Taps still reach onChannel,
  // and it is up to the controller to ignore them.
  const tile = (action: ArticleShareChannelAction, sign: string, label: string) => (
    <button
      className={css.tile}
      aria-busy={sheet.busyWith === action}
      onClick={() => void sheet.onChannel(action)}
    >
      <span className={css.circle}>
        <Glyph className={css.glyph} name={sign} size={26} />
        <Glyph className={css.loading} name="loading" size={26} />
      </span>
      {label}
    </button>
  )
  // While the poster is being made the label changes but the action stays poster, which keeps the
  // busy mark on this tile. Afterwards the same place offers to save it.
  const posterTile = () => {
    if (sheet.phase === 'poster') return tile('saveImage', 'save_image', '保存图片')
    return tile('poster', 'poster', sheet.phase === 'generating' ? '生成中…' : '生成海报')
  }
  return (
    <div className={css.channels} data-phase={sheet.phase}>
      {tile('wechat', 'wechat', '微信')}
      {tile('moments', 'moments', '朋友圈')}
      {AppRuntimeConfig.isOn('show_share_qq') && tile('qq', 'qq', 'QQ')}
      {AppRuntimeConfig.isOn('show_share_weibo') && tile('weibo', 'weibo', '微博')}
      {sheet.data.enablePoster && posterTile()}
    </div>
  )
})
