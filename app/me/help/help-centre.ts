import { makeAutoObservable, observableRef } from 'mobx'
import { text } from '../../core/language.ts'
import { TypedSearch } from '../../core/typed-search.ts'
import { Keyboard } from '../../phone/keyboard.ts'
import { openFeedback } from '../feedback/open-feedback.ts'
import { MineHelpCatalog, type MineHelpCategory, type MineHelpQuestion } from './help-catalog.ts'

/** Which questions show, by a category or by a search but never both, and which of them is open. */
export class HelpCentre {
  readonly search = new TypedSearch((query) => this.applyQuery(query))
  category?: MineHelpCategory = undefined
  query = ''
  expanded?: MineHelpQuestion = MineHelpCatalog.questions[0]

  constructor() {
    makeAutoObservable(this, { category: observableRef, expanded: observableRef })
  }

  onClose() {
    this.search.cancel()
  }

  get visible() {
    const wanted = this.query.toLowerCase()
    return MineHelpCatalog.questions.filter(
      ({ category, title, answer }) =>
        (!this.category || category === this.category.key) &&
        [title, answer].some((twin) =>
          text(...twin)
            .toLowerCase()
            .includes(wanted),
        ),
    )
  }

  get heading() {
    if (this.query) return text('搜索结果', 'Search results')
    return this.category ? text(...this.category.label) : text('常见问题', 'Common questions')
  }

  selectCategory(category: MineHelpCategory) {
    Keyboard.hide()
    this.category = category === this.category ? undefined : category
    this.search.clear()
  }

  toggle(question: MineHelpQuestion) {
    this.expanded = question === this.expanded ? undefined : question
  }

  /** The form begins with what the user was looking at, or for. */
  openFeedback = () => openFeedback(this.expanded ? text(...this.expanded.title) : this.query)

  private applyQuery(query: string) {
    this.query = query
    if (query) this.category = undefined
    if (this.expanded && !this.visible.includes(this.expanded)) this.expanded = undefined
  }
}
