/*
 * Lets the user pick one entry out of a paged list on a sheet, once for topics and once for
 * circles. Each exported function fills a Choice with its wording, its search words and its row
 * content, and the shared sheet is opened with it. The answer travels back through the close
 * callback: the tapped item, or nothing when the close button is used. The sheet holds the search
 * state and starts the first load, while the list under it watches the PagedList, filters the
 * loaded items by the keyword and asks for more near the end of the scroll.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState, type ReactNode, type UIEvent } from 'react'
import { ArticleTextTranslator } from '../../../content/translation/article-text-translator.ts'
import { TranslatedText } from '../../../content/translation/translated-text.tsx'
import { AppLanguage, text } from '../../../core/language.ts'
import type { PagedList } from '../../../core/paged-list.ts'
import { useOneAtATime } from '../../../ui/one-at-a-time.ts'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { PageNote, RetryNote } from '../../../ui/status/page-note.tsx'
import { ProgressRing } from '../../../ui/status/progress-ring.tsx'
import { Sheet, SheetGrip, showSheet } from '../../../ui/modals/sheet.tsx'
import { TextField } from '../../../ui/text-field/text-field.tsx'
import { QvThumb } from '../../../ui/thumb.tsx'
import type { SnapshotPublishCircle } from '../../posts/store/feeds.ts'
import type { SnapshotTopic } from '../../posts/store/topics.ts'
import { Participants } from '../topics/topic-mark.tsx'
import css from './pick-sheet.module.css'

interface Choice<Item> {
  /** "话题": the title and the empty lines name it. */
  noun: string
  sectionTitle: string
  /**
   * Compared with each item's id to mark its row. Left out, no row is marked.
   */
  selectedId?: string
  /** Its owner keeps it, so the sheet goes on where it stood. */
  list: PagedList<Item>
  /** Where a keyword is looked for. */
  wordsOf(item: Item): string[]
  content(item: Item): ReactNode
}

/** Answers the tapped topic, which may be the chosen one. */
export const showSnapshotTopicPickSheet = (selectedId: string | undefined, list: PagedList<SnapshotTopic>) =>
  show({
    noun: '话题',
    sectionTitle: '热门话题',
    selectedId,
    list,
    wordsOf: ({ keyword }) => [keyword],
    content: (topic) => (
      <Names name={topic.keyword}>
        <Participants topic={topic} />
      </Names>
    ),
  })

/**
 * Answers the tapped circle, or nothing when the sheet is closed by its button.
 */
export const showSnapshotCirclePickSheet = (
  selectedId: string | undefined,
  list: PagedList<SnapshotPublishCircle>,
) =>
  show({
    noun: '圈子',
    sectionTitle: '我加入的圈子',
    selectedId,
    list,
    // The intro is searched as well, so a keyword that occurs only there still finds the circle.
    wordsOf: ({ name, intro }) => [name, intro],
    content: ({ coverUrl, name, intro }) => (
      <>
        <QvThumb source={coverUrl} width={48} height={48} radius={8} markSize={24} scaleSize />
        <Names name={name}>
          {intro && (
            <small className={css.intro}>
              <TranslatedText text={intro} />
            </small>
          )}
        </Names>
      </>
    ),
  })

const Names = ({ name, children }: { name: string; children: ReactNode }) => (
  <span className={css.names}>
    <b>
      <TranslatedText text={name} />
    </b>
    {children}
  </span>
)

/**
 * Binds the sheet's close function to onClose, so the item a row hands over becomes the answer.
 * Items need an id because rows are keyed and marked by it.
 */
const show = <Item extends { id: string }>(choice: Choice<Item>) =>
  showSheet<Item>((close) => <SnapshotPublishPickSheet {...choice} onClose={close} />)

type Props<Item> = Choice<Item> & { onClose(item?: Item): void }

function SnapshotPublishPickSheet<Item extends { id: string }>(props: Props<Item>) {
  const { list, onClose } = props
  // typed is what the field shows, keyword is what the rows are filtered by. Typing " Cat " keeps
  // typed as it is and makes the keyword "cat".
  const [search, setSearch] = useState({ typed: '', keyword: '' })
  // The effect must not return a promise, since React takes a returned value for a cleanup
  // function; void drops it.
  useEffect(() => void list.ensureLoaded(), [list])
  const title = `选择${props.noun}`
  // While an input method is composing, the previous keyword stays in force, so half-typed pinyin
  // doesn't filter the rows. The keyword is lowercased here because the rows compare it with
  // lowercased words.
  const onTyped = (typed: string, composing = false) =>
    setSearch({ typed, keyword: composing ? search.keyword : typed.trim().toLowerCase() })
  return (
    <Sheet className={css.sheet} label={title}>
      <SheetGrip>
        <h2 className={css.title}>{title}</h2>
      </SheetGrip>
      <button className={css.close} aria-label={text('关闭', 'Close')} onClick={() => onClose()}>
        <Glyph path={cross} />
      </button>
      <div className={css.search}>
        <Glyph path="m16 16 4 4M18 11a7 7 0 1 1-14 0 7 7 0 0 1 14 0" />
        <TextField
          aria-label="输入关键词"
          placeholder="输入关键词"
          enterKeyHint="search"
          value={search.typed}
          onValue={onTyped}
          onEnter={(field) => field.blur()}
        />
        {search.typed && (
          <button
            aria-label={text('清除', 'Clear')}
            onPointerDown={(event) => event.preventDefault()}
            onClick={() => onTyped('')}
          >
            <Glyph path={cross} />
          </button>
        )}
      </div>
      <h3 className={css.section}>{props.sectionTitle}</h3>
      <Items {...props} keyword={search.keyword} />
    </Sheet>
  )
}

/**
 * The sheet around this component is no observer and merely passes the list on, so observable
 * state of the list has to be read in here to redraw anything.
 */
const Items = observer(function Items<Item extends { id: string }>(props: Props<Item> & { keyword: string }) {
  const { list, keyword, noun } = props
  const [loadingMore, setLoadingMore] = useState(false)
  // Scroll events near the end come in bursts, hence the detour through useOneAtATime instead of a
  // bare function.
  const loadMore = useOneAtATime(async () => {
    setLoadingMore(true)
    await list.loadMore()
    setLoadingMore(false)
  })
  // Asks for more once 80 pixels or less remain below the view. With a height of 1000, a view of
  // 600 and scrollTop at 320, exactly 80 remain and loading starts; at 319 it doesn't.
  const onScroll = ({ currentTarget: { scrollHeight, scrollTop, clientHeight } }: UIEvent) => {
    if (list.hasMore && scrollHeight - scrollTop - clientHeight <= 80) void loadMore()
  }
  // Missing items mean that nothing has been loaded yet, which an empty array doesn't. A failure
  // takes over the sheet only in that case; rows that are already there stay.
  if (!list.items) return list.failure ? <RetryNote onRetry={list.refresh} /> : <QvPageLoading />
  // An empty keyword is contained in every string, so all items pass. In English each text is
  // searched together with its translation, if there is one, and the line break between the two
  // keeps a match from running across them.
  const visible = list.items.filter((item) =>
    props.wordsOf(item).some((words) => readings(words).toLowerCase().includes(keyword)),
  )
  if (!visible.length) return <PageNote>{keyword ? `未找到相关${noun}` : `暂无${noun}`}</PageNote>
  return (
    <div className={css.items} onScroll={onScroll}>
      {visible.map((item) => (
        <button
          key={item.id}
          className={css.item}
          aria-pressed={item.id === props.selectedId}
          onClick={() => props.onClose(item)}
        >
          {props.content(item)}
          {item.id === props.selectedId && <Glyph path="m5 12.5 4.5 4.5L19 7.5" />}
        </button>
      ))}
      {loadingMore && (
        <div className={css.more}>
          <ProgressRing />
        </div>
      )}
    </div>
  )
})

/** In English also as it is shown. */
const readings = (words: string) =>
  AppLanguage.locale === 'en' ? `${words}\n${ArticleTextTranslator.instance.peek(words) ?? ''}` : words

const cross = 'm6 6 12 12m0-12L6 18'

/**
 * Hidden from screen readers, so a button that holds nothing else needs an aria-label. The tick on
 * the chosen row is likewise told by aria-pressed instead.
 */
const Glyph = ({ path }: { path: string }) => (
  <svg className={css.glyph} viewBox="0 0 24 24" aria-hidden="true">
    <path d={path} />
  </svg>
)
