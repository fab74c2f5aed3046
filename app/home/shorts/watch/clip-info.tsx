import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { charactersOf } from '../../../core/formats/characters.ts'
import { text } from '../../../core/language.ts'
import { QvSize } from '../../../core/screen/size.ts'
import { painted } from '../../../phone/waiting.ts'
import { QvOriginalTag } from '../../../ui/article/original-tag.tsx'
import { homeVideoSourceLabel } from '../../waterfall/source-label.ts'
import { formatHomeVideoViews, type HomeVideoClip } from '../home-video-clip.ts'
import css from './clip-info.module.css'

interface Folding {
  expanded: boolean
  onToggle: () => void
}

/** Who a clip is from, its title, and how often and since when it is seen. */
export const ClipInfo = observer(function ClipInfo({ clip, ...folding }: Folding & { clip: HomeVideoClip }) {
  const label = homeVideoSourceLabel(clip.source)
  const meta = [clip.views > 0 && formatHomeVideoViews(clip.views), clip.dateText].filter(Boolean).join(' · ')
  return (
    <div className={css.info}>
      {label && <p className={css.source}>{label}</p>}
      <ExpandableTitle title={clip.title} {...folding} />
      {(clip.isOriginal || meta) && (
        <p className={css.meta}>
          {clip.isOriginal && <QvOriginalTag label={text('原创', 'Original')} />}
          <span>{meta}</span>
        </p>
      )}
    </div>
  )
})

const ExpandableTitle = observer(function ExpandableTitle(props: Folding & { title: string }) {
  const { title, expanded, onToggle } = props
  const ruler = useRef<HTMLDivElement>(null)
  const [cut, setCut] = useState<string>()
  const more = text('展开', 'More')
  const { width } = QvSize
  useEffect(() => {
    // Every try lays the page out, which would hold up its first frame.
    void painted().then(() => ruler.current && setCut(cutToTwoLines(ruler.current, title, more)))
  }, [title, more, width])
  return (
    <div className={css.title}>
      {cut === undefined ? (
        title
      ) : (
        <button aria-expanded={expanded} onClick={onToggle}>
          {expanded ? `${title} ` : `${cut}... `}
          <b>{expanded ? text('收起', 'Less') : more}</b>
        </button>
      )}
      <div ref={ruler} className={css.ruler} />
    </div>
  )
})

/** The longest beginning that leaves room for the label; nothing for a title that fits whole. */
function cutToTwoLines(ruler: HTMLElement, title: string, more: string) {
  const fits = (...parts: (string | Node)[]) => {
    ruler.replaceChildren(...parts)
    const overflows = ruler.scrollHeight > ruler.clientHeight
    ruler.replaceChildren()
    return !overflows
  }
  if (fits(title)) return undefined
  const characters = charactersOf(title)
  const beginning = (length: number) => characters.slice(0, length).join('')
  // The margin keeps the end of the line clear.
  const label = Object.assign(document.createElement('b'), { textContent: more, style: 'margin-right: 8px' })
  let [low, high] = [0, characters.length]
  while (low < high) {
    const middle = Math.ceil((low + high) / 2)
    if (fits(`${beginning(middle)}... `, label)) low = middle
    else high = middle - 1
  }
  return beginning(low)
}
