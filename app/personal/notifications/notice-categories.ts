/*
 * Keeps the user's three notice switches under one stored key and derives from them whether
 * anything is to be delivered. A choice replaces the whole state at once.
 */
import { json, Kept } from '../../core/kept.ts'
import { isFields } from '../../core/server/fields.ts'

export interface NoticeCategoryState {
  readonly news: boolean
  readonly live: boolean
  readonly interaction: boolean
}

export const allCategories = (on: boolean): NoticeCategoryState => ({ news: on, live: on, interaction: on })

const kept = new Kept(
  'message_notice_categories',
  'phone',
  json((stored): NoticeCategoryState => {
    if (!isFields(stored)) return allCategories(true)
    // Only a literal true counts as on, so a stored { news: true } reads back with live and
    // interaction off.
    return {
      news: stored.news === true,
      live: stored.live === true,
      interaction: stored.interaction === true,
    }
  }),
)

/** Which kinds of notices the user has left on. */
export const NoticeCategoryPrefs = {
  get state() {
    return kept.value
  },

  get deliveryEnabled() {
    return Object.values(kept.value).includes(true)
  },

  choose: (state: NoticeCategoryState) => kept.change(() => state),
}
