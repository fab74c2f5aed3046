import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { useController } from '../../core/registry.ts'
import { Keyboard } from '../../phone/keyboard.ts'
import { PageNote, TextButton } from '../../ui/status/page-note.tsx'
import { Page } from '../../ui/page/page.tsx'
import { SearchField } from '../../ui/text-field/search-field.tsx'
import { ListIcon } from '../lists/list-icon.tsx'
import { helpArt, MineHelpCatalog } from './help-catalog.ts'
import { HelpCentre } from './help-centre.ts'
import css from './help-page.module.css'
import { QuestionCard } from './question-card.tsx'

const shortcuts = MineHelpCatalog.categories.filter(({ shortcut }) => shortcut)

/** Frequent questions with their answers, and the way to the feedback form. */
export const MineHelpPage = observer(function MineHelpPage() {
  const help = useController(() => new HelpCentre())
  const stillStuck = text('仍未解决？', 'Still need help?')
  return (
    <Page title={text('帮助中心', 'Help Center')} titleClass={css.title} background="#f6f8fb">
      <div className={css.list} onTouchMove={Keyboard.hideOnDrag}>
        <SearchField
          className={css.search}
          search={help.search}
          hint={text('搜索问题或关键词', 'Search questions or keywords')}
          icon={<ListIcon asset={`${helpArt}/ic_search.png`} size={20} />}
        />
        <div className={css.tiles}>
          {shortcuts.map((category) => (
            <button
              key={category.key}
              className={css.tile}
              aria-pressed={category === help.category}
              onClick={() => help.selectCategory(category)}
            >
              <ListIcon asset={category.icon} size={48} />
              {text(...category.label)}
            </button>
          ))}
        </div>
        <h2 className={css.heading}>{help.heading}</h2>
        {help.visible.map((question) => (
          <QuestionCard
            key={question.key}
            question={question}
            open={question === help.expanded}
            onToggle={() => help.toggle(question)}
          />
        ))}
        {!help.visible.length && (
          <div className={css.empty}>
            <PageNote action={<TextButton onTap={help.openFeedback}>{stillStuck}</TextButton>}>
              {text('未找到相关问题，试试其他关键词', 'No matching questions. Try another keyword')}
            </PageNote>
          </div>
        )}
        <button className={css.feedback} onClick={() => void help.openFeedback()}>
          <ListIcon asset={`${helpArt}/ic_feedback.png`} size={40} />
          <span className={css.words}>
            {stillStuck}
            <span className={css.subtitle}>
              {text('提交意见反馈，我们将尽快为您处理。', "Send feedback and we'll look into it.")}
            </span>
          </span>
          <ListIcon asset={`${helpArt}/ic_chevron_right.png`} size={18} />
        </button>
      </div>
    </Page>
  )
})
