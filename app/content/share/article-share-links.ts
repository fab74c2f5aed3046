/*
 * Works out what an article is shared with: its link, its cover, its summary and the small line on
 * its poster. The link and the cover each run through candidates in order of preference and end in
 * a fallback, the service site's page or the logo. Apart from the configured address for
 * self-media articles, results depend only on the arguments.
 */
import { firstCharacters } from '../../core/formats/characters.ts'
import { fieldText, type Fields } from '../../core/server/fields.ts'
import { homeChannelMediaUrl } from '../../core/server/media-address.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { sharePlainText } from './share-data.ts'
import { publicShareUrl, serviceSite } from './share-link.ts'

const sharePage = `${serviceSite}/AppEngine/appinfo/Tidewell/share.html?userId=1&appId=Tidewell&userId=1&style=2`
const linkFields = ['articleWebUrl', 'shareUrl', 'miShareUrl', 'miUrl']
const logo = 'assets/images/article_detail/tidewell_logo.png'
const summaryLength = 80

/** Servers also name an article by its address in the API, which is no page. */
const isPage = (link: string) => publicShareUrl(link) && !/\/vrk-web\/tv_news\/article\//i.test(link)

/** What is shared of an article. */
export const ArticleShareLinks = {
  resolveShareUrl(
    id: string,
    shareUrl?: string,
    { mmInfo = {}, selfMedia = false }: { mmInfo?: Fields; selfMedia?: boolean } = {},
  ): string | undefined {
    if (selfMedia) return ArticleShareLinks.resolveSelfMediaShareUrl(id)
    // The explicit address goes first, then the fields in the order of linkFields. A loopback or
    // API address is passed over instead of ending the search.
    const named = [shareUrl, ...linkFields.map((field) => mmInfo[field])].map(fieldText).find(isPage)
    const articleId = fieldText(id)
    if (named || !articleId) return named
    // URLSearchParams escapes the id, so "7 a&b" becomes articleId=7+a%26b and cannot add a
    // parameter of its own.
    return publicShareUrl(`${sharePage}&${new URLSearchParams({ articleId })}`)
  },

  resolveSelfMediaShareUrl: (id: string): string | undefined =>
    ArticleShareLinks.joinConfiguredId(AppRuntimeConfig.get('media_article_detail_h5_url'), id),

  /** A configured prefix with the id right behind it; nothing when either is missing. */
  joinConfiguredId: (prefix: string | undefined, id: string) =>
    prefix?.trim() && fieldText(id) ? prefix.trim() + id.trim() : undefined,

  resolveCoverUrl: (html: string, cover?: string): string =>
    ArticleShareLinks.resolveContentCoverUrl(html, cover) ?? logo,

  /** A picture of the article's own, which the logo that stands in for one is not. */
  resolveContentCoverUrl(html: string, cover?: string): string | undefined {
    // An own cover must be an absolute web address or an asset path; "/own.png" is neither, so the
    // first usable image of the HTML is taken.
    const own = fieldText(cover)
    return own !== logo && /^(https?:\/\/|assets\/)/.test(own)
      ? own
      : ArticleShareLinks.firstHtmlImageUrl(html)
  },

  firstHtmlImageUrl(html: string): string | undefined {
    // The whitespace demanded before src keeps data-src from matching, and \1 ends the value at
    // the same kind of quote that opened it.
    const images = html.matchAll(/<img\b[^>]*?\ssrc\s*=\s*(["'])(.*?)\1/gis)
    return Array.from(images, (image) => homeChannelMediaUrl(image[2])).find((address) => address)
  },

  posterMetaLine({ source, publishTime }: { source: string; publishTime: string }) {
    const date = /\d{4}-\d\d?-\d\d?/.exec(publishTime)?.[0] ?? publishTime.trim()
    return [source.trim(), date].filter((part) => part).join(' · ')
  },

  shareSummary({ html }: { html: string }) {
    const plain = sharePlainText(html)
    const start = firstCharacters(plain, summaryLength)
    return start === plain ? plain : `${start}…`
  },
}
