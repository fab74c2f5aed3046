import { text } from '../../../core/language.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import type { TvColumn } from './tv-column-repository.ts'

const coming = () => QvToast.show(text('栏目详情即将接入', 'Column details are coming.'))

/** All columns of all channels, beginning with this channel's. */
export function openColumnCatalog(_channelId: string) {
  coming()
}

/** A column's episodes. */
export function openColumnVideos(_column: TvColumn) {
  coming()
}
