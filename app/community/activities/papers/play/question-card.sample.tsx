import { useState } from 'react'
import { lookStyle, quizLook, surveyLook, type PlayAccent } from '../look.ts'
import { ProgressCard } from '../progress-card.tsx'
import { parseSurveyVoteQuestion } from '../survey-vote.ts'
import { QuestionCard } from './question-card.tsx'
import { QuestionInputs } from './question-inputs.ts'

const options = ['帆船', '冲浪', '潜水'].map((attrLbl, i) => ({ attrVal: 'ABC'[i], attrLbl }))

const entries = [
  { mstoType: 1, mstoItemLbl: '你最想尝试哪项运动？', options },
  { mstoType: 2, mstoItemLbl: '哪些运动你参加过？', intro: '可以多选', options },
  { mstoType: 2, mstoItemLbl: '这道题没有选项' },
  { mstoType: 3, mstoItemLbl: '海龟用肺呼吸。' },
  { mstoType: 4, mstoItemLbl: '___和___的引力形成了潮汐。' },
  { mstoType: 4, mstoItemLbl: '写出一种红树植物。' },
  { mstoType: 5, mstoItemLbl: '说说你最喜欢的海滩。' },
]

function Cards({ look }: { look: PlayAccent }) {
  const [questions] = useState(() =>
    entries.map((entry, i) => new QuestionInputs(parseSurveyVoteQuestion({ ...entry, mstoId: i })!)),
  )
  return (
    <div style={{ ...lookStyle(look), display: 'grid', gap: 12, padding: 16, background: '#f2f7fe' }}>
      <ProgressCard index={2} count={12} coin="assets/circle/quiz/play_coin.png" />
      {questions.map((inputs) => (
        <QuestionCard key={inputs.question.key} inputs={inputs} />
      ))}
    </div>
  )
}

export const Quiz = () => <Cards look={quizLook} />
export const Survey = () => <Cards look={surveyLook} />
