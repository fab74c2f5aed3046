/*
 * Decides what a tap on a pick opens: a clip, a web page or the article. Films that the pick
 * carries are used at once; otherwise its article is asked for films first, and both ways end in
 * openPick. The arguments and the opener of the picks page live here too.
 */
import { openArticleDetail } from '../../content/open-article-detail.ts'
import { ArticleService } from '../../content/article-service.ts'
import { homeInlineBannerLink, inlineArticleId, type HomeInlineBanner } from '../../content/inline-banner.ts'
import { openClip } from '../../content/open-clip.ts'
import { homeArticlePlayUrls } from '../../content/play-addresses.ts'
import { text } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { openWhenKnown } from '../../ui/one-at-a-time.ts'

/** Plays a pick that has a film, its own or its article's; else opens its link or its article. */
export function openHomeEditorPickItem(pick: HomeInlineBanner) {
  const id = inlineArticleId(pick)
  // Nothing is requested when the pick already has films, or has no article to ask.
  if (pick.playUrls.length || !id) return openPick(pick, pick.playUrls)
  // Undefined films mean that the request failed, and only a toast shows. An empty array means
  // that the article has no film, so openPick goes on to the link or the article.
  return openWhenKnown(
    () => filmsOf(id),
    (films) =>
      films
        ? openPick(pick, films)
        : QvToast.show(text('加载失败，请重试', "Couldn't load. Please try again")),
  )
}

function openPick(pick: HomeInlineBanner, playUrls: string[]) {
  if (playUrls.length) return openHomeEditorPickRealVideo(pick, playUrls)
  const link = homeInlineBannerLink(pick)
  if (link) void QvNavigator.openWebView(pick.title, link)
  else openArticleDetail({ id: inlineArticleId(pick), title: pick.title, remote: true })
}

/** Nothing where the article couldn't be asked. */
async function filmsOf(id: string) {
  try {
    return homeArticlePlayUrls((await ArticleService.detail(id))?.videos)
  } catch (error) {
    // The error ends here as undefined, so the caller can tell a failure from an article without
    // films.
    console.debug(`[HOME] 编辑精选 播放失败 ${error}`)
    return undefined
  }
}

function openHomeEditorPickRealVideo(pick: HomeInlineBanner, playUrls: string[]) {
  const { title, image, source, pubDate: time } = pick
  // A pick without an article plays under its own id.
  void openClip({ id: inlineArticleId(pick) || pick.id, playUrls, title, image, source, time })
}

export interface EditorPicksArguments {
  title: string
  /** The block that holds the picks. */
  sn: string
}

export const editorPicksBlock = 'app_index_jingxuan'

export const openHomeEditorPicks = (title: string) =>
  void QvNavigator.push('/home-editor-picks', {
    title,
    sn: editorPicksBlock,
  } satisfies EditorPicksArguments)
