import { fieldNumber, fieldText, firstText } from '../core/server/fields.ts'
import { firstMediaUrl } from '../core/server/media-address.ts'
import { inlineBanner, type HomeInlineBanner } from './inline-banner.ts'

const covers = ['mmNewCover', 'miCover43', 'miCover11', 'miCover169', 'miCover', 'imageUrl', 'image']

/** A flash card from a block's article; nothing when it has no picture. */
export function flashCardFromArticle(item: Record<string, unknown>): HomeInlineBanner | undefined {
  const image = firstMediaUrl(item, covers)
  if (!image) return undefined
  const id = firstText([item.fkId, item.id])
  return inlineBanner({
    id,
    image,
    title: firstText([item.miLtitle, item.title]),
    subtitle: firstText([item.miSummary, item.miStitle, item.subtitle, item.subTitle]),
    order: fieldNumber(item.sortOrder ?? item.miOrder ?? item.order) ?? 0,
    targetType: fieldText(item.targetType),
    targetUrl: firstText([item.targetUrl, item.linkUrl, item.articleWebUrl]),
    articleId: id,
    externalLink: fieldText(item.externalLink),
    raw: item,
  })
}

const titles = [
  '走进雨林，听见清晨的第一声长臂猿',
  '一片叶子上的雨季',
  '树冠之上，云在赶路',
  '溪谷里的萤火之夜',
  '与雨林作邻居的人们',
]

/** They stand in when the server has no flash cards, and lead to the reader's own collection. */
export const mockHomeFlashCards: HomeInlineBanner[] = titles.map((title, i) =>
  inlineBanner({
    id: `mock_flash_card_${i + 1}`,
    title,
    image: `assets/app/home_flash_card_${i + 1}.jpg`,
    order: i + 1,
  }),
)
