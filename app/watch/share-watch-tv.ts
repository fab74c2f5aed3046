/*
 * Opens the share sheet for the fixed Live TV page, with texts in the app's language. Callers get
 * no promise, so they cannot wait for it.
 */
import { serviceSite } from '../content/share/share-link.ts'
import { showAppShareSheet } from '../content/share/share-sheet.tsx'
import { text } from '../core/language.ts'

export function shareWatchTv() {
  void showAppShareSheet(`${serviceSite}/share/watch-tv`, text('Tidewell · 看电视', 'Tidewell · Live TV'), {
    cover: 'assets/live/tv/col_live.jpg',
    intro: text(
      'Tidewell 官方观看入口，Selvora卫视、新闻、文旅等频道随时看直播、看回放。',
      'The official way to watch Selvora TV, News, Travel and more, live or as a replay.',
    ),
  })
}
