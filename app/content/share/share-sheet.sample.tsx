/*
 * Draws a row of buttons that open the share sheet with a cover, without one, with the address of
 * a missing one and without a link. A button takes its name from its key in the table of cases, so
 * a new entry needs no further code.
 */
import { apiOrigin } from '../../phone/network.ts'
import { ArticleShareLinks } from './article-share-links.ts'
import { showAppShareSheet } from './share-sheet.tsx'

const link = ArticleShareLinks.resolveShareUrl('2102101')
const title = '雾岭咖啡开秤，鲜果每公斤比去年高一块二，“第一筐”被老主顾订走'
const article = {
  intro: '清晨六点，雾岭收购站门口已经排起了三轮车。今年雨水匀，果子比往年沉。',
  posterMeta: '潮汐财经 · 2026-12-26',
  enablePoster: true,
}
/**
 * A function, so that the origin is read at the tap and not at import.
 */
const cover = () => `${apiOrigin()}/pictures/hills/7/750x500.jpg`

const cases = {
  article: () => showAppShareSheet(link, title, { ...article, cover: cover() }),
  'no cover': () => showAppShareSheet(link, 'Sea turtles return to Crescent Bay after eleven years', article),
  'broken cover': () => showAppShareSheet(link, title, { ...article, cover: `${apiOrigin()}/gone.jpg` }),
  'no link': () => showAppShareSheet(undefined, '随手拍'),
}

export const ShareSheet = () => (
  <div style={{ display: 'flex', gap: 12, padding: '0 16px' }}>
    {Object.entries(cases).map(([name, open]) => (
      <button key={name} onClick={open}>
        {name}
      </button>
    ))}
  </div>
)
