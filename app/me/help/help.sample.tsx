import { useState } from 'react'
import { MineHelpCatalog } from './help-catalog.ts'
import { QuestionCard } from './question-card.tsx'

export function HelpQuestions() {
  const [open, setOpen] = useState(1)
  return (
    <div style={{ padding: '0 16px' }}>
      {MineHelpCatalog.questions.slice(0, 3).map((question, i) => (
        <QuestionCard
          key={question.key}
          question={question}
          open={i === open}
          onToggle={() => setOpen(i === open ? -1 : i)}
        />
      ))}
    </div>
  )
}
