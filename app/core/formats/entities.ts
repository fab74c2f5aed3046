/** In this order: what was escaped twice comes out plain. */
const entities = { '&nbsp;': ' ', '&amp;': '&', '&lt;': '<', '&gt;': '>', '&quot;': '"', '&#39;': "'" }

type Entity = keyof typeof entities

/** The signs that servers escape in their texts. What comes out is text, never markup. */
export const decodeEntities = (text: string, which = Object.keys(entities) as Entity[]) =>
  which.reduce((plain, entity) => plain.replaceAll(entity, entities[entity]), text)
