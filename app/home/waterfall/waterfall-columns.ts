/** The ids in each of two columns. A card that has its place keeps it, whatever becomes of its height. */
export type Columns = [left: string[], right: string[]]

/** Each card without a place goes to the shorter column; to the left one when they are level. */
export function placeCards<Card extends { id: string }>(
  cards: Card[],
  heightOf: (card: Card) => number,
  before: Columns = [[], []],
): Columns {
  const waiting = new Map<string, Card>()
  for (const card of cards) if (card.id && !waiting.has(card.id)) waiting.set(card.id, card)
  const columns: Columns = [[], []]
  const heights: [number, number] = [0, 0]
  const place = (side: 0 | 1, card?: Card) => {
    if (!card) return
    columns[side].push(card.id)
    heights[side] += heightOf(card)
    waiting.delete(card.id)
  }
  for (const side of [0, 1] as const) for (const id of before[side]) place(side, waiting.get(id))
  for (const card of waiting.values()) place(heights[1] >= heights[0] ? 0 : 1, card)
  return columns
}
