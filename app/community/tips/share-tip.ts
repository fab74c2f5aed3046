/*
 * Opens the share sheet for a tip, with its title, its first picture as cover and a link made of
 * the configured prefix and the trimmed id.
 */
import { showAppShareSheet } from '../../content/share/share-sheet.tsx'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { shareTitle, type TipReport } from './tip-report.ts'

function resolveRurirerShareUrl(id: string) {
  const prefix = AppRuntimeConfig.get('rurirer_h5_url')
  // Without a prefix, or with a blank id, the sheet gets no link.
  return prefix && id.trim() ? prefix + id.trim() : undefined
}

export const shareTip = (tip: TipReport) =>
  showAppShareSheet(resolveRurirerShareUrl(tip.id), shareTitle(tip), { cover: tip.imageUrls[0] })
