/*
 * Turns the result of a share, a save or a copy into the words of a toast. Saving and copying have
 * their own texts but hand the results they have in common with sharing to toastShareResult.
 */
import { text } from '../../core/language.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { ArticleShareService, type ArticleShareResult } from './article-share-service.ts'

/** The sheet lies where toasts usually show. */
const toast = (words: string) => QvToast.show(words, { position: 'center' })

export const toastPosterNotReady = () => toast('海报尚未就绪，请稍候再试')

export function toastShareResult(result: ArticleShareResult) {
  // Has an entry for each result, so a new kind of result needs its text here.
  const said = {
    success: text('已分享', 'Shared'),
    dismissed: '',
    failed: text('分享失败', "Couldn't share"),
    unavailable: text('当前无法分享', "Sharing isn't available"),
    noLink: text('暂无可分享的链接', 'No link to share'),
    notInstalled: '未安装对应应用',
  }
  toast(said[result])
}

export function toastSaveResult(result: ArticleShareResult) {
  if (result === 'unavailable') toastShareResult(result)
  else toast(result === 'success' ? '已保存到相册' : '保存失败')
}

/**
 * A successful copy closes the sheet, so its toast can take the usual place; the others appear
 * while the sheet is still open.
 */
export function toastCopyResult(result: ArticleShareResult) {
  if (result === 'noLink') toastShareResult(result)
  else if (result === 'success') QvToast.show(text('链接已复制', 'Link copied'))
  else toast(text('复制失败', "Couldn't copy the link"))
}

/** Copies a link and says how that went. */
export const copyShareLink = async (link: string) => toastCopyResult(await ArticleShareService.copyLink(link))
