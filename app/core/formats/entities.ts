/** In this order: what was escaped twice comes out plain. */
const entities = { '&nbsp;': ' ', '&amp;': '&', '&lt;': '<', '&gt;': '>', '&quot;': '"', '&#39;': "'" }

/** The signs that servers escape in their texts. What comes out is text, never markup. */
export const decodeEntities = (text: string) =>
  Object.entries(entities).reduce((plain, [entity, sign]) => plain.replaceAll(entity, sign), text)
