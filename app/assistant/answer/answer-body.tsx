import { compareShallow, observable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { memo, startTransition, useEffect, useEffectEvent, useRef, useState, type MouseEvent } from 'react'
import Markdown, { type Components, type Options } from 'react-markdown'
import remarkCjkFriendly from 'remark-cjk-friendly'
import remarkGfm from 'remark-gfm'
import remarkMath from 'remark-math'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { isWebAddress } from '../../core/server/server-link.ts'
import { FaultBarrier } from '../../ui/status/fault-barrier.tsx'
import { fullAddress } from '../../ui/outside-html/addresses.ts'
import { Picture } from '../../ui/picture.tsx'
import { answerBlocks } from './answer-blocks.ts'
import css from './answer-body.module.css'
import { normalizeLumioAnswer } from './normalize-answer.ts'

const groupSize = 12

type Plugins = NonNullable<Options['remarkPlugins']>

/** "9~11点和14~17点" is not struck through, and "$5 or $10" is no formula. */
const syntax: Plugins = [
  [remarkGfm, { singleTilde: false }],
  [remarkMath, { singleDollarTextMath: false }],
  remarkCjkFriendly,
]

/** Loaded when an answer first has a use for them. Until then, and without a network, the source shows. */
const extras = [
  { sign: /\$\$/, load: () => import('./formulas.ts') },
  { sign: /(```|~~~) *\w/, load: () => import('./highlighting.ts') },
]
const loaded = observable.map<unknown, Plugins[number]>({}, { deep: false })

/** One segment of an answer, which may still be growing. */
export function LumioAnswerBody({ text, streaming }: { text: string; streaming: boolean }) {
  return <Blocks text={useOncePerFrame(text)} streaming={streaming} />
}

/** Follows a text at most once a frame, and in a rendering that gives way to the user. */
function useOncePerFrame(text: string) {
  const [shown, setShown] = useState('')
  const frame = useRef(0)
  const show = useEffectEvent(() => {
    frame.current = 0
    startTransition(() => setShown(text))
  })
  useEffect(() => void (frame.current ||= requestAnimationFrame(() => show())), [text])
  useEffect(() => () => cancelAnimationFrame(frame.current), [])
  return shown
}

const Blocks = memo(function Blocks({ text, streaming }: { text: string; streaming: boolean }) {
  const blocks = answerBlocks(normalizeLumioAnswer(text))
  if (!blocks.length) return null
  return (
    <div className={css.body} dir="ltr" aria-busy={streaming}>
      {Array.from({ length: Math.ceil(blocks.length / groupSize) }, (_, place) => (
        <Group key={place} blocks={blocks.slice(place * groupSize, (place + 1) * groupSize)} />
      ))}
    </div>
  )
})

/** The finished groups of a long answer are neither rendered nor laid out nor painted again. */
const Group = memo(
  function Group({ blocks }: { blocks: string[] }) {
    return (
      <div className={css.group}>
        {blocks.map((markdown, place) => (
          <Block key={place} markdown={markdown} />
        ))}
      </div>
    )
  },
  (before, after) => compareShallow(before.blocks, after.blocks),
)

const Block = observer(function Block({ markdown }: { markdown: string }) {
  const needed = extras.filter(({ sign }) => sign.test(markdown))
  useEffect(() => {
    for (const extra of needed.filter((extra) => !loaded.has(extra))) {
      extra.load().then(({ plugin }) => loaded.set(extra, plugin), console.warn)
    }
  })
  const plugins = needed.flatMap((extra) => (loaded.has(extra) ? [loaded.get(extra)!] : []))
  return (
    // Marks that nest too deeply for the renderer must not cost the conversation.
    <FaultBarrier instead={() => <p>{markdown}</p>}>
      <Markdown remarkPlugins={syntax} rehypePlugins={plugins} components={components}>
        {markdown}
      </Markdown>
    </FaultBarrier>
  )
})

const components: Components = {
  a: ({ href = '', children }) => (
    <a href={href} onClick={(event) => openLink(event, href.trim())}>
      {children}
    </a>
  ),
  img: ({ src, alt }) => <Picture source={fullAddress(src) ?? ''} alt={alt} instead={alt} />,
  table: ({ children }) => (
    <div className={css.table}>
      <table>{children}</table>
    </div>
  ),
}

/** No link may take the app's own page away, not even an empty one. */
function openLink(event: MouseEvent, address: string) {
  event.preventDefault()
  if (isWebAddress(address) && URL.canParse(address) && QvNavigator.currentRoute !== '/webview')
    void QvNavigator.openWebView(event.currentTarget.textContent.trim(), address)
}
