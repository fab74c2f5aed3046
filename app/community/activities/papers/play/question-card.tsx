import { observer } from 'mobx-react-lite'
import { Fragment, useId } from 'react'
import { text } from '../../../../core/language.ts'
import { TextField } from '../../../../ui/text-field/text-field.tsx'
import { ActivityIcon } from '../../points-label.tsx'
import { OptionTile } from '../option-tile.tsx'
import { blankMarker, QuestionType } from '../survey-vote.ts'
import css from './question-card.module.css'
import type { QuestionInputs } from './question-inputs.ts'

const typeLabels: Record<QuestionType, [zh: string, en: string]> = {
  [QuestionType.single]: ['单选题', 'Single choice'],
  [QuestionType.multiple]: ['多选题', 'Multiple choice'],
  [QuestionType.trueOrFalse]: ['判断题', 'True or false'],
  [QuestionType.blanks]: ['填空题', 'Fill in the blank'],
  [QuestionType.essay]: ['问答题', 'Short answer'],
}

interface Props {
  inputs: QuestionInputs
}

/** A server's question with the input that its type needs. */
export const QuestionCard = observer(function QuestionCard({ inputs, locked }: Props & { locked?: boolean }) {
  const { type, stem, intro } = inputs.question
  return (
    <fieldset className={css.question} aria-label={stem} disabled={locked}>
      <p className={css.type}>
        <ActivityIcon asset="assets/circle/quiz/question_type.png" side={16} />
        <b>{text(...typeLabels[type])}</b>
      </p>
      {type === QuestionType.blanks ? <FillStem inputs={inputs} /> : <h2 className={css.stem}>{stem}</h2>}
      {intro && <p className={css.note}>{intro}</p>}
      {type === QuestionType.essay ? (
        <Essay inputs={inputs} />
      ) : (
        type !== QuestionType.blanks && <Options inputs={inputs} />
      )}
    </fieldset>
  )
})

const Options = observer(function Options({ inputs }: Props) {
  const name = useId()
  const { type } = inputs.question
  const multiple = type === QuestionType.multiple
  const verdicts = [
    { value: 'A', label: text('正确', 'True') },
    { value: 'B', label: text('错误', 'False') },
  ]
  const options = type === QuestionType.trueOrFalse ? verdicts : inputs.question.options
  return (
    <div className={css.options}>
      {options.map(({ value, label }, i) => (
        <OptionTile
          key={i}
          name={name}
          multiple={multiple}
          selected={multiple ? inputs.chosenSet.has(value) : inputs.chosen === value}
          onTap={() => (multiple ? inputs.toggle(value) : inputs.select(value))}
        >
          {label === value ? value : `${value}. ${label}`}
        </OptionTile>
      ))}
      {!options.length && <p className={css.note}>{text('暂无选项', 'No options')}</p>}
    </div>
  )
})

function FillStem({ inputs }: Props) {
  const { stem, blankCount } = inputs.question
  if (!blankCount) {
    return (
      <>
        <h2 className={css.stem}>{stem}</h2>
        <BlankField inputs={inputs} blank={0} className={css.wideBlank} />
      </>
    )
  }
  const [opening, ...pieces] = stem.split(blankMarker)
  return (
    <p className={css.sentence}>
      {opening}
      {pieces.map((piece, i) => {
        // No line begins with the comma behind a blank.
        const sign = /^[，。、；：！？）,.;:!?)]?/.exec(piece)![0]
        return (
          <Fragment key={i}>
            <span className={css.unbroken}>
              <BlankField inputs={inputs} blank={i} className={css.blank} />
              {sign}
            </span>
            {piece.slice(sign.length)}
          </Fragment>
        )
      })}
    </p>
  )
}

const BlankField = observer(function BlankField(props: Props & { blank: number; className?: string }) {
  const { inputs, blank, className } = props
  return (
    <TextField
      className={className}
      placeholder={text('请填写', 'Fill in')}
      autoComplete="off"
      value={inputs.blanks[blank] ?? ''}
      onValue={(typed) => inputs.fill(blank, typed)}
    />
  )
})

const Essay = observer(function Essay({ inputs }: Props) {
  return (
    <TextField
      className={css.essay}
      lines={[4, 6]}
      placeholder={text('请输入答案', 'Enter your answer')}
      value={inputs.essay}
      onValue={(typed) => inputs.write(typed)}
    />
  )
})
