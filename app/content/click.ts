/*
 * Works out what a tapped item leads to and hands it to the matching opener. A block item names
 * its kind: without one it goes on as an article, and a category goes on to `QvClickCategory`.
 * That one follows a typed external link if there is one, and otherwise opens the column's page.
 * The items come in several shapes, so each value is picked from a list of possible keys.
 */
import { fieldsFrom, firstText } from '../core/server/fields.ts'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { QvOpenApp, QvOpenWeixin } from './open-app.ts'
import { openArticleDetail } from './open-article-detail.ts'
import { openColumn } from './open-column.ts'
import { openLiveProgram } from './open-live-program.ts'
import { openTopic } from './open-topic.ts'

/** An item of any list or carousel, as the server sent it. */
type Item = Record<string, unknown>

/**
 * The order of the keys is their priority: the first one that holds a usable text wins.
 */
const pick = (item: Item, ...keys: string[]) => firstText(keys.map((key) => item[key]))
const lower = (value: unknown) =>
  String(value ?? '')
    .trim()
    .toLowerCase()

export const QvClickArticle = {
  open(item: Item) {
    // A 0 is blanked so that the search goes on to the next key: `id` 0 with `miId` 7 opens
    // article 7.
    openArticleDetail({
      id: firstText([item.id, item.fkId, item.miId].map((id) => (lower(id) === '0' ? '' : id))),
      title: pick(item, 'title', 'miLtitle'),
      externalLink: pick(item, 'externalLink'),
      shareUrl: pick(item, 'url', 'articleWebUrl'),
      coverUrl: pick(item, 'mmNewCover', 'miCover', 'miCover43', 'thumb'),
    })
  },
}

/** Carousel, flash-card, headline and block items, which name the kind of their target. */
export const QvClickBlock = {
  open(item: Item) {
    const otherLink = fieldsFrom(item.otherLink)
    // Case and outer blanks don't matter. A kind that isn't listed opens nothing.
    switch (lower(item.linkType)) {
      case '':
        return QvClickArticle.open(item)
      case 'category': {
        const id = pick(item, 'fkId', 'id', 'subId')
        const name = pick(item, 'miLtitle', 'name', 'title') || pick(otherLink, 'subNm')
        // Later spreads win: the item overrides `otherLink`, and the id and name worked out above
        // override both. The item's `externalLink` goes along, so a typed link in it still takes
        // precedence over the column's page.
        if (id) QvClickCategory.open({ ...otherLink, ...item, id, fkId: id, name })
        return
      }
      case 'topic':
        return openTopic({
          subId: pick(item, 'fkId', 'subId', 'id'),
          title: pick(item, 'miLtitle', 'title', 'name') || pick(otherLink, 'subNm'),
          cover: pick(item, 'mmNewCover', 'miCover', 'cover', 'thumb') || pick(otherLink, 'subCover'),
          desc: pick(item, 'desc', 'summary') || pick(otherLink, 'subIntro'),
        })
      case 'live':
        // `void` because the promise lasts until the room closes, and nothing here waits for that.
        return void openLiveProgram(pick(otherLink, 'liveSubjectId') || pick(item, 'liveSubjectId'))
    }
  },

  /** Opens the raw item; without one, what little is known of it. */
  openRawOrFallback(id: string, raw: Item, title: string, externalLink = '') {
    // It has no `linkType`, so `QvClickBlock` treats it as an article.
    const known = { fkId: id, id, miLtitle: title, externalLink }
    QvClickBlock.open(Object.keys(raw).length ? raw : known)
  },
}

/** Categories and child columns: their external link, or else their page. */
export const QvClickCategory = {
  open(item: Item) {
    const link = fieldsFrom(item.externalLink)
    const type = lower(link.type)
    // Plain text or a missing link yields no type and leads to the column. A typed link without a
    // value, in contrast, opens nothing.
    if (!type) return openChannelPage(item)
    const value = pick(link, 'value')
    if (!value) return
    const title = pick(link, 'title') || pick(item, 'subNm', 'name', 'title', 'miLtitle')
    switch (type) {
      case 'article':
        return openArticleDetail({ id: value })
      case 'topic':
        return openTopic({
          subId: value,
          title,
          cover:
            pick(link, 'cover') || pick(item, 'subCover', 'mmNewCover', 'miCover', 'cover', 'thumb', 'logo'),
          desc: pick(link, 'desc', 'summary') || pick(item, 'subIntro', 'desc', 'summary'),
        })
      case 'live':
        return void openLiveProgram(value)
      case 'web':
        return void QvNavigator.openWebView(title, value)
      case 'app':
        return void QvOpenApp.open(value)
      case 'weixin':
        return void QvOpenWeixin.open(value, pick(link, 'url', 'path'))
    }
  },
}

/**
 * Passes the whole record on but overwrites the three fields that `openColumn` relies on. With
 * neither an id nor a route, nothing opens.
 */
function openChannelPage(item: Item) {
  openColumn({
    ...item,
    id: pick(item, 'id', 'subId', 'fkId'),
    name: pick(item, 'name', 'subNm', 'subSname', 'title', 'miLtitle'),
    miSubIdRoute: pick(item, 'miSubIdRoute'),
  })
}
