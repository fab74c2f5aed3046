/** A fixed number for a text or a number, to vary things without chance. */
export function spread(seed: string | number, below: number) {
  let hash = 2166136261
  for (const char of String(seed)) hash = Math.imul(hash ^ char.codePointAt(0)!, 16777619)
  hash = Math.imul(hash ^ (hash >>> 16), 2246822507)
  hash = Math.imul(hash ^ (hash >>> 13), 3266489909)
  return ((hash ^ (hash >>> 16)) >>> 0) % below
}

/** How many people saw something: as often hundreds as thousands or tens of thousands. */
export const tally = (seed: string, least: number, most: number) =>
  Math.round(least * (most / least) ** (spread(seed, 1_000_000) / 1_000_000))
