/*
 * Draws a header and a strip of picture buttons from the items its parent passes in. It keeps no
 * state of its own: a tapped card goes to openHomeEditorPickItem, the header's button to the
 * parent's onMore.
 */
import { observer } from 'mobx-react-lite'
import type { HomeInlineBanner } from '../../content/inline-banner.ts'
import { text } from '../../core/language.ts'
import strip from './card-strip.module.css'
import css from './editor-pick-section.module.css'
import { HomeListSectionHeader } from '../../ui/list-section-header.tsx'
import { openHomeEditorPickItem } from '../picks/open-editor-pick.ts'
import { WholePicture } from './whole-picture.tsx'

interface Props {
  items: HomeInlineBanner[]
  /**
   * A blank one, even if it is only spaces, gives way to the built-in title.
   */
  title: string
  onMore: () => void
}

/** A strip of tall cards: what the editors recommend today. */
export const HomeEditorPickSection = observer(function HomeEditorPickSection(props: Props) {
  const { items, title, onMore } = props
  // Without items the header goes too, so no title stands above an empty strip.
  if (!items.length) return null
  return (
    <section className={css.section}>
      <HomeListSectionHeader title={title.trim() || text('编辑精选', "Editor's Picks")} onMore={onMore} />
      <div className={strip.strip}>
        {items.map((pick) => (
          <button
            key={pick.id}
            className={`${strip.card} ${css.card}`}
            aria-label={pick.title}
            onClick={() => void openHomeEditorPickItem(pick)}
          >
            <WholePicture source={pick.image} />
          </button>
        ))}
      </div>
    </section>
  )
})
