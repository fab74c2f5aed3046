/*
 * Turns a raw article from the server into the `ArticleRow` that the list draws and a tap passes
 * on. Thumb and gallery pictures are worked out first, because the type depends on whether there
 * are any.
 */
import { parsePublishTime } from '../../core/formats/date-parsing.ts'
import { QvDate } from '../../core/formats/date.ts'
import { fieldNumber, fieldText, firstText } from '../../core/server/fields.ts'
import { galleryPictures } from './article-pictures.ts'

/**
 * Keyed by the server's `miType`. `as const` keeps the names literal, so the union below follows
 * this table.
 */
const types = {
  1: 'cover',
  3: 'video',
  4: 'text',
  6: 'audio',
  7: 'vr',
  11: 'big_cover',
  12: 'multi_cover',
  13: 'ad',
  14: 'small_video',
} as const

type ArticleRowType = (typeof types)[keyof typeof types]

/** An article as its row shows and opens it. */
export interface ArticleRow {
  /**
   * Empty when neither `fkId` nor `miId` holds anything but 0.
   */
  id: string
  /** Nothing for a kind that the app doesn't know. */
  type: ArticleRowType | undefined
  title: string
  catid: string
  catname: string
  thumb: string
  /**
   * Filled only for `miType` 12, with three pictures at most.
   */
  imgs: string[]
  url: string
  isTop: boolean
  datetime: string
  hits: number
  origin: string
  externalLink: string
  baseArticleId: string
  hasBlockChain: boolean
  isOriginal: boolean
}

/** Reads an article of any server list; what is missing or of the wrong kind stays empty. */
export function articleRow(item: Record<string, unknown>): ArticleRow {
  const thumb = firstText([item.mmNewCover, item.miCover, item.miCover43])
  const number = fieldNumber(item.miType)
  const imgs = number === 12 ? galleryPictures(item) : []
  // A text with a thumb and a gallery without pictures both become a 'cover': `miType` 4 with
  // `miCover` 'a.jpg' does, while with null and no other cover it stays 'text'.
  const asCover = (number === 4 && thumb) || (number === 12 && !imgs.length)
  const datetime = publishText(item.pubDate)
  return {
    id: [item.fkId, item.miId].map(fieldText).find((id) => id && id !== '0') ?? '',
    type: asCover ? 'cover' : types[number as keyof typeof types],
    title: fieldText(item.miLtitle),
    catid: fieldText(item.miSubId),
    catname: fieldText(item.subNm),
    thumb,
    imgs,
    url: fieldText(item.articleWebUrl),
    isTop: isSet(item.isTop),
    datetime,
    hits: (fieldNumber(item.miViewCnt) ?? 0) + (fieldNumber(item.baseViewCnt) ?? 0),
    origin: fieldText(item.miOrigin),
    externalLink: fieldText(item.externalLink),
    baseArticleId: fieldText(item.baseArticleId),
    hasBlockChain: isSet(item.hasBlockChain),
    isOriginal: fieldText(item.originalSts) === '1',
  }
}

/** Some lists send the moment as a number. */
function publishText(value: unknown) {
  const text = fieldText(value)
  // Only ten or more digits and nothing else count as a moment. A written date such as '2026-12-20
  // 09:30:00' passes through unchanged, and so do digits that don't parse.
  const moment = /^\d{10,}$/.test(text) && parsePublishTime(text)
  return moment ? QvDate.serverTime(moment) : text
}

/**
 * The text '1' doesn't count here, whereas `isOriginal` takes both 1 and '1'.
 */
const isSet = (value: unknown) => value === true || value === 1
