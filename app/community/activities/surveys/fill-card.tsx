/*
 * Draws one survey question as a radio group, with a comment field below it where the question
 * allows one. The card keeps no answer itself: a tapped option or a typed comment goes up through
 * onGive, and the new value comes back as a prop. While the comment field has the focus, it also
 * scrolls itself into view when the keyboard changes.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useId, useRef } from 'react'
import { characterCount } from '../../../core/formats/characters.ts'
import { text } from '../../../core/language.ts'
import { Keyboard } from '../../../phone/keyboard.ts'
import { TextField } from '../../../ui/text-field/text-field.tsx'
import { OptionTile } from '../papers/option-tile.tsx'
import { questionNumber } from '../papers/progress-card.tsx'
import css from './fill-card.module.css'
import type { TourismSurveyQuestion } from './survey-catalog.ts'
import type { TourismSurveyAnswer } from './survey-sheet.ts'

/**
 * Serves the field's limit and the counter alike, so the two can't disagree.
 */
const commentLimit = 200

interface Props {
  question: TourismSurveyQuestion
  index: number
  answer?: TourismSurveyAnswer
  /**
   * Carries only the part that changed. The receiver has to merge it, or tapping an option would
   * drop the comment.
   */
  onGive: (given: Partial<TourismSurveyAnswer>) => void
}

/** A built-in question with its options and, for some, room for a comment. */
export const FillCard = observer(function FillCard({ question, index, answer, onGive }: Props) {
  // One id names the heading that labels the group and is handed to every tile as its name, so two
  // cards on a page stay separate groups.
  const name = useId()
  return (
    <div className={css.card}>
      <header>
        <b>{questionNumber(index)}</b>
        <h2 id={name}>{question.stem}</h2>
      </header>
      <div className={css.options} role="radiogroup" aria-labelledby={name}>
        {question.options.map((label, option) => (
          <OptionTile
            key={option}
            name={name}
            selected={answer?.option === option}
            onTap={() => onGive({ option })}
          >
            {label}
          </OptionTile>
        ))}
      </div>
      {question.allowsComment && (
        <Comment value={answer?.comment ?? ''} onValue={(comment) => onGive({ comment })} />
      )}
    </div>
  )
})

const Comment = observer(function Comment(props: { value: string; onValue: (comment: string) => void }) {
  const id = useId()
  const box = useRef<HTMLLabelElement>(null)
  // Waits for the next frame before measuring, and scrolls only if the focus is within the label
  // by then, so a keyboard opened for another field doesn't move the list.
  const reveal = () =>
    requestAnimationFrame(() => box.current?.matches(':focus-within') && scrollUpTo(box.current))
  // What onChange returns becomes the effect's cleanup. The first render's reveal can stay
  // registered, since it reads nothing but the ref.
  useEffect(() => Keyboard.onChange(reveal), [])
  return (
    <div className={css.comment}>
      <p id={id}>{text('其他意见（选填）', 'Other comments (optional)')}</p>
      <label ref={box}>
        <TextField
          {...props}
          aria-labelledby={id}
          placeholder={text('说说你的想法…', 'Share your thoughts…')}
          lines={[3, 5]}
          limit={commentLimit}
          onFocus={reveal}
        />
        <small>{`${characterCount(props.value)}/${commentLimit}`}</small>
      </label>
    </div>
  )
})

/** Brings the field into the upper part of its list, and moves nothing around that. */
function scrollUpTo(field: HTMLElement) {
  // The nearest ancestor marked data-scroller is the one that moves; without one nothing scrolls.
  const list = field.closest('[data-scroller]')
  if (!list) return
  const { top, height } = field.getBoundingClientRect()
  // Leaves 30% of the spare height above the field. For a list that starts at 100 and is 600 high,
  // a field 100 high should start at 100 + 500 * 0.3 = 250, so one that starts at 400 scrolls the
  // list on by 150.
  const wanted = list.getBoundingClientRect().top + (list.clientHeight - height) * 0.3
  list.scrollBy({ top: top - wanted, behavior: 'smooth' })
}
