import { reaction } from 'mobx'
import { useCallback, useSyncExternalStore } from 'react'

/** Words that tell how long ago or how soon something is. They follow the clock; the row around them isn't drawn anew. */
export function TimeLabel({ children: words }: { children: () => string }) {
  const follow = useCallback((changed: () => void) => reaction(words, changed), [words])
  return useSyncExternalStore(follow, words)
}
