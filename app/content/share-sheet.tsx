import { text } from '../core/language.ts'
import { QvToast } from '../core/screen/toast.ts'
import { showActionSheet } from '../ui/action-sheet.tsx'
import { QvThumb } from '../ui/thumb.tsx'
import { ArticleShareService } from './article-share-service.ts'
import { publicShareUrl } from './share-link.ts'
import css from './share-sheet.module.css'

interface Shared {
  cover?: string
  intro?: string
}

let isOpen = false

/** Offers the ways in which a link can leave the app; one sheet at a time. */
export async function showAppShareSheet(link: string, title: string, { cover, intro }: Shared = {}) {
  if (isOpen) return
  isOpen = true
  const url = publicShareUrl(link)
  const preview = (
    <div className={css.preview}>
      <QvThumb source={cover ?? ''} width={52} height={52} radius={8} markSize={24} />
      <div>
        <h2 className={css.title}>{title}</h2>
        <p className={css.intro}>{intro || url}</p>
      </div>
    </div>
  )
  const system =
    url && 'share' in navigator ? [{ choice: 'share' as const, label: text('分享给…', 'Share with…') }] : []
  const copy = { choice: 'copy' as const, label: text('复制链接', 'Copy link') }
  const choice = await showActionSheet([...system, copy], preview).finally(() => (isOpen = false))
  if (choice === 'copy') await copyShareLink(link)
  // Closing the system's sheet without a choice is no failure.
  if (choice === 'share') await navigator.share({ url, title }).catch(() => {})
}

/** Copies a link and says how that went. */
export async function copyShareLink(link: string) {
  const result = await ArticleShareService.copyLink(link)
  const said = {
    success: text('链接已复制', 'Link copied'),
    noLink: text('暂无可分享的链接', 'No link to share'),
    failed: text('复制失败', "Couldn't copy the link"),
  }
  QvToast.show(said[result])
}
