import { observer } from 'mobx-react-lite'

/** Words that tell how long ago or how soon something is. They follow the clock; the row around them isn't drawn anew. */
export const TimeLabel = observer(function TimeLabel({ children: words }: { children: () => string }) {
  return words()
})
