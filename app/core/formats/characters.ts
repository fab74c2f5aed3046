/** Made at its first use: it takes long enough to hold up the page that imports it. */
let segmenter: Intl.Segmenter | undefined

/** A text in what a reader takes for its characters: an emoji is one, however it is put together. */
export const charactersOf = (text: string) =>
  Array.from((segmenter ??= new Intl.Segmenter()).segment(text), ({ segment }) => segment)

export const characterCount = (text: string) => (text ? charactersOf(text).length : 0)

export const firstCharacters = (text: string, count: number) =>
  charactersOf(text).slice(0, Math.max(count, 0)).join('')
