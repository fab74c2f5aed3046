/*
 * Turns a subject of the newsroom into the record that the app receives, with its children nested
 * by recursion. The tree must therefore have no loops.
 */
import { picture } from './article-record.ts'
import { childrenOf, type Subject } from './newsroom.ts'

/** Links travel as JSON text. */
function linkRecord(link: string) {
  // "topic 3001" becomes {"type":"topic","value":"3001"}; the id stays a string.
  const [type, value] = link.split(' ')
  return JSON.stringify({ type, value })
}

/** A channel, column or topic as the server sends it. */
export function subjectRecord(subject: Subject): Record<string, unknown> {
  const { id, parent, name, short, code, intro, icon, link, cover, bigLogo, tabLogo, articles } = subject
  const children = childrenOf(id)
  // Spreading a false condition adds nothing, so those keys are absent rather than null. Order
  // counts: `tabLogo` comes after `icon` and replaces its `subLogo` when both are set.
  return {
    subId: id,
    paSubId: parent,
    subNm: name,
    subSname: short ?? name,
    subSn: code ?? null,
    subIntro: intro ?? '',
    pubMode: '',
    ...(articles.length > 0 && { miSubIdRoute: `${parent}-${id}`, miSubIdRouteLabel: code ?? '' }),
    ...(icon && { subLogo: picture(`icon-${icon}`, id % 10, 112, 112) }),
    ...(tabLogo && { subLogo: tabLogo }),
    ...(link && { externalLink: linkRecord(link) }),
    ...(cover && { subCover: cover.startsWith('/') ? cover : picture(cover, `cover-${id}`, 750, 620) }),
    ...(bigLogo && { subBigLogo: `/pictures/wordmark/${encodeURIComponent(short ?? name)}/700x150.png` }),
    ...(children.length > 0 && { children: children.map(subjectRecord) }),
  }
}
