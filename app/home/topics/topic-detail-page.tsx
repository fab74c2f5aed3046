/*
 * Draws a topic from two shared controllers: HomeTopicDetail has the data and its refresh,
 * TopicScroll has the scrolled view and the refs to bar, cover, chips and section blocks. The
 * components attach those refs, and read back `collapsed`, `selected` and `gliding` to decide how
 * they look and whether a tap counts. Sections come from the topic, but each one has its own
 * articles, failure and retry.
 */
import { observer } from 'mobx-react-lite'
import { useDeferredValue, useEffect } from 'react'
import type { TopicArguments } from '../../content/open-topic.ts'
import { showAppShareSheet } from '../../content/share/share-sheet.tsx'
import { text } from '../../core/language.ts'
import { useArguments } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { useController } from '../../core/registry.ts'
import { ImmersiveAnnotatedRegion } from '../../core/screen/immersive-region.tsx'
import { fieldText } from '../../core/server/fields.ts'
import { QvArticleItem } from '../../ui/article/article-item.tsx'
import { ContentEmpty } from '../../ui/status/content-status.tsx'
import { PageNote, RetryNote } from '../../ui/status/page-note.tsx'
import { Page } from '../../ui/page/page.tsx'
import { QvRefreshList } from '../../ui/refresh-list/refresh-list.tsx'
import { QvThumb } from '../../ui/thumb.tsx'
import { homeChannelIdOk } from '../channels/channel-map.ts'
import { articleInsets } from '../feed/plain-article-list.tsx'
import { ArticleSkeleton } from './article-skeleton.tsx'
import { openHomeTopicSection } from './open-topics.ts'
import { ShareIcon } from './share-icon.tsx'
import css from './topic-detail-page.module.css'
import { HomeTopicDetail, type SectionFeed } from './topic-detail.ts'
import { TopicScroll } from './topic-scroll.ts'

/**
 * The controllers are handed down whole, so that the observer which reads a field is the one that
 * renders again when it changes.
 */
interface Props {
  topic: HomeTopicDetail
  scroll: TopicScroll
}

/** One topic: a cover that gives way to a title bar, and its sections under a row of chips. */
export const HomeTopicDetailPage = observer(function HomeTopicDetailPage() {
  const { subId, title = '', cover = '', desc = '' } = useArguments<TopicArguments>()
  const id = fieldText(subId)
  if (homeChannelIdOk(id)) return <Topic subId={id} title={title} cover={cover} desc={desc} />
  return (
    <Page background="#fff">
      <ContentEmpty>{text('内容暂不可用', "This topic isn't available")}</ContentEmpty>
    </Page>
  )
})

const Topic = observer(function Topic(given: TopicArguments) {
  const topic = useController(() => new HomeTopicDetail(given))
  // Made above both cover and sections, since they must share one instance: the cover reads
  // `collapsed` and the chips read `selected` from the same scrolling.
  const scroll = useController(() => new TopicScroll())
  // Trimmed so that a text of blanks counts as empty and gets no element, and so that a title
  // "Orchard " and a description "Orchard" count as equal and are shown once.
  const [title, desc] = [topic.title.trim(), topic.desc.trim()]
  return (
    <section className={css.page}>
      <QvRefreshList scroller={scroll.view} onRefresh={topic.refresh}>
        <div className={css.content}>
          <CollapsingCover topic={topic} scroll={scroll} />
          <div className={css.info}>
            {title && <h1>{title}</h1>}
            {desc && desc !== title && <p>{desc}</p>}
          </div>
          <Sections topic={topic} scroll={scroll} />
        </div>
      </QvRefreshList>
    </section>
  )
})

const CollapsingCover = observer(function CollapsingCover({ topic, scroll }: Props) {
  const { title, desc: intro, cover } = topic
  const { collapsed } = scroll
  // A function, because the arrow is needed twice, with one class for its look on the cover and
  // another for the white bar.
  const back = (className?: string) => (
    <svg className={className} viewBox="0 0 20 20" aria-hidden="true">
      <path d="M12.5 3.5 6 10l6.5 6.5" />
    </svg>
  )
  // `collapsed` goes to the styles of both bar and cover, and sets the region's brightness: dark
  // over the cover, light once it has collapsed. The bar's title is hidden from screen readers
  // because the `h1` below the cover already says it.
  return (
    <ImmersiveAnnotatedRegion brightness={collapsed ? 'light' : 'dark'}>
      <header ref={scroll.bar} className={css.bar} data-collapsed={collapsed}>
        <button aria-label={text('返回', 'Back')} onClick={() => QvNavigator.maybePop()}>
          {back(css.onCover)}
          {back(css.onWhite)}
        </button>
        <span className={css.onWhite} aria-hidden="true">
          {title}
        </span>
        <button
          aria-label={text('分享', 'Share')}
          onClick={() => void showAppShareSheet(topic.shareUrl, title, { intro, cover })}
        >
          <ShareIcon className={css.onCover} />
          <ShareIcon className={css.onWhite} />
        </button>
      </header>
      <div ref={scroll.hero} className={css.hero} data-collapsed={collapsed}>
        <QvThumb className={css.cover} source={cover} markSize={48} />
        <i className={css.shade} />
        <i className={css.onWhite} />
      </div>
    </ImmersiveAnnotatedRegion>
  )
})

const Sections = observer(function Sections({ topic, scroll }: Props) {
  const { failed } = topic
  // A known topic has all its sections at once; built in one go, they would hold up the page's first frame.
  const sections = useDeferredValue(topic.sections)
  // The order of these checks matters. A failure is shown only when there are no sections, so a
  // failed refresh leaves the old ones in place. After that, undefined means still loading, and an
  // empty array means an answer without sections.
  if (failed && !sections?.length) return <RetryNote short onRetry={topic.refresh} />
  if (!sections) return <ArticleSkeleton />
  if (!sections.length) return <PageNote>{text('暂无栏目内容', 'No sections yet')}</PageNote>
  // Clicks are stopped in the capture phase, before they reach an article's button. The chips lie
  // outside this box, so their taps still arrive during a glide.
  return (
    <>
      <Chips sections={sections} scroll={scroll} />
      <div
        ref={scroll.blocks}
        className={css.blocks}
        // A quick tap on another chip would open the article that has come under the finger.
        onClickCapture={(event) => scroll.gliding && event.stopPropagation()}
      >
        {sections.map((section) => (
          <SectionBlock key={section.sectionId} section={section} />
        ))}
      </div>
    </>
  )
})

/**
 * Chips and blocks are drawn from the same array in the same order, so one index stands for the
 * same section in `selected`, `scrollToSection` and `row.children`. Another element placed before
 * the chips in the row would shift that count.
 */
const Chips = observer(function Chips({
  sections,
  scroll,
}: {
  sections: SectionFeed[]
  scroll: TopicScroll
}) {
  // Read during the render so that the observer tracks it; read only inside the effect, a change
  // would not render the row again.
  const { selected } = scroll
  useEffect(() => {
    const row = scroll.chips.current!
    const chip = row.children[selected] as HTMLElement | undefined
    // An index without a chip, such as one past the end when there are fewer sections, leaves the
    // row where it is.
    if (!chip) return
    // Centres the chip: in a row 375 wide, a chip 75 wide at offset 400 gives 400 - (375 - 75) / 2
    // = 250. At offset 16 the result is -134, which the browser limits to 0. `offsetLeft` counts
    // from the nearest positioned ancestor, so the row has to be that ancestor.
    row.scrollTo({ left: chip.offsetLeft - (row.clientWidth - chip.offsetWidth) / 2, behavior: 'smooth' })
  }, [scroll, selected])
  return (
    <nav ref={scroll.chips} className={css.chips}>
      {sections.map(({ sectionId, name }, i) => (
        <button key={sectionId} aria-current={i === selected} onClick={() => void scroll.scrollToSection(i)}>
          {name}
        </button>
      ))}
    </nav>
  )
})

const SectionBlock = observer(function SectionBlock({ section }: { section: SectionFeed }) {
  // These articles are not deferred, while those in SectionArticles are, so the "more" button may
  // appear slightly before the rows it belongs to.
  const { name, articles, hasMore } = section
  return (
    <section className={css.block} aria-label={name}>
      <header>
        <h2>{name}</h2>
        {hasMore && Boolean(articles?.length) && (
          <button onClick={() => openHomeTopicSection(section)}>
            {text('更多', 'More')}
            <svg viewBox="0 0 20 20" aria-hidden="true">
              <path d="m7.5 4.5 5.5 5.5-5.5 5.5" />
            </svg>
          </button>
        )}
      </header>
      <SectionArticles section={section} />
    </section>
  )
})

const SectionArticles = observer(function SectionArticles({ section }: { section: SectionFeed }) {
  // Rows that come during a scroll are built between its frames.
  const articles = useDeferredValue(section.articles)
  // The same order of checks as for the sections, but for one section alone: its retry loads only
  // its own articles and leaves the neighbours as they are.
  if (section.failed && !articles?.length) return <RetryNote short onRetry={() => section.load(true)} />
  if (!articles) return <ArticleSkeleton />
  if (!articles.length) return <PageNote>{text('暂无内容', 'Nothing here yet')}</PageNote>
  // Dividers stand between rows only: of five articles, indexes 0 to 3 get one and index 4 does
  // not.
  return articles.map(({ id, raw }, i) => (
    <QvArticleItem key={id} item={raw} insets={articleInsets} showDivider={i < articles.length - 1} />
  ))
})
