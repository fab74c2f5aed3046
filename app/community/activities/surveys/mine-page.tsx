/*
 * Lists the user's built-in surveys under three tabs and opens each where its state leads. The
 * records come from the drafts through useRecords, so loading starts only after the sign-in, and
 * changing the tab filters what is loaded without fetching again. The state that stateOf gives a
 * record decides its chip, its button and the page that opens. Opening a record ends in a refresh,
 * which brings the cards up to date.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { text } from '../../../core/language.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { LoadFailure } from '../../../ui/status/load-failure.tsx'
import { PageNote } from '../../../ui/status/page-note.tsx'
import { QvRefreshList } from '../../../ui/refresh-list/refresh-list.tsx'
import { ActivityIcon } from '../points-label.tsx'
import { useRecords } from '../records-list.tsx'
import { Tab, TabList } from '../../../ui/tabs/tab-list.tsx'
import css from './mine-page.module.css'
import { openSurveyFill, openSurveyRecord } from './open-survey.ts'
import { MySurveysFrame, RewardLine, SurveyLoading, surveyTexts } from './record-views.tsx'
import { TourismSurveyCatalog } from './survey-catalog.ts'
import { TourismSurveyDrafts } from './survey-drafts.ts'
import { filterSurveyRecords, stateOf, type SurveyMineRecord, type SurveyMineTab } from './survey-record.ts'

/**
 * Spread into text(), so the order has to be Chinese, then English.
 */
type Words = [zh: string, en: string]

/**
 * Holds pairs of words and not finished strings: the table is built once, whereas text() has to
 * run at each render to follow a change of language.
 */
const tabs: { name: SurveyMineTab; label: Words; empty: Words }[] = [
  { name: 'all', label: ['全部', 'All'], empty: ['暂无调研记录', 'No surveys yet'] },
  { name: 'pending', label: ['待完成', 'Pending'], empty: ['暂无待完成的调研', 'Nothing left to finish'] },
  { name: 'submitted', label: ['已提交', 'Submitted'], empty: ['暂无已提交的调研', 'No submitted surveys'] },
]

/**
 * Keyed by what stateOf returns, so a state added there won't compile until it has its words here.
 */
const states: Record<ReturnType<typeof stateOf>, { chip: Words; action: Words }> = {
  pending: { chip: ['待完成', 'Pending'], action: ['继续填写', 'Continue'] },
  submitted: { chip: ['已提交', 'Submitted'], action: ['查看记录', 'View record'] },
  closed: { chip: ['已结束', 'Ended'], action: ['查看详情', 'View details'] },
}

/**
 * Gives all records as a single page, hence no page parameter and no more to load. Being async
 * matters: useRecords calls catch on the result, so an error thrown in here has to arrive as a
 * rejection. Each load makes its own drafts object and calls ensure() before reading the records.
 */
async function loadRecords() {
  const drafts = new TourismSurveyDrafts()
  drafts.ensure()
  return { items: drafts.records(), hasMore: false }
}

/**
 * A record in the list can be older than the clock: a survey shown as pending may have passed its
 * deadline since. The deadline is therefore asked again before the form opens, and if it has
 * passed, the draft is marked closed and a toast takes the form's place.
 */
async function openRecord(record: SurveyMineRecord) {
  const { surveyId } = record
  const drafts = new TourismSurveyDrafts()
  if (stateOf(record) !== 'pending') return openSurveyRecord(surveyId)
  if (!drafts.isClosed(surveyId)) return openSurveyFill(surveyId)
  drafts.markClosed(surveyId)
  QvToast.show(surveyTexts.ended())
}

/** The user's built-in surveys: begun, submitted and missed. */
export const SurveyMinePage = observer(function SurveyMinePage() {
  const list = useRecords('tavrin-survey', loadRecords)
  // Holds the entry of the table itself, so comparing by identity is enough to find the selected
  // tab.
  const [tab, setTab] = useState(tabs[0]!)
  // openRecord hands on what the push returns, so the refresh waits for that. After the toast it
  // follows at once and shows the survey as ended.
  const open = (record: SurveyMineRecord) => openRecord(record).then(list.refresh)

  // Undefined until a load has succeeded, which is different from an empty list: the first shows
  // loading or the failure, the second the tab's own note.
  const shown = list.items && filterSurveyRecords(list.items, tab.name)
  return (
    <MySurveysFrame>
      <TabList className={css.tabs}>
        {tabs.map((each) => (
          <Tab key={each.name} selected={each === tab} onClick={() => setTab(each)}>
            {text(...each.label)}
          </Tab>
        ))}
      </TabList>
      {!shown && (list.failure ? <LoadFailure onRetry={list.refresh} /> : <SurveyLoading />)}
      {shown?.length === 0 && <PageNote>{text(...tab.empty)}</PageNote>}
      {shown?.[0] && (
        <QvRefreshList onRefresh={list.refresh} insets="0 0 calc(16px + env(safe-area-inset-bottom))">
          {shown.map((record) => (
            <RecordCard key={record.surveyId} record={record} onOpen={() => void open(record)} />
          ))}
        </QvRefreshList>
      )}
    </MySurveysFrame>
  )
})

function timeText({ submitted, submittedAt, closed, deadline, savedAt }: SurveyMineRecord) {
  // The first line that fits wins: the submission, then the deadline of a closed survey, then the
  // last save. A submitted record without a time falls through to the later ones, and with no time
  // at all the place stays empty.
  if (submitted && submittedAt) return surveyTexts.submitted(submittedAt)
  if (closed && deadline) return surveyTexts.deadline(deadline)
  return savedAt && surveyTexts.saved(savedAt)
}

const RecordCard = observer(function RecordCard({
  record,
  onOpen,
}: {
  record: SurveyMineRecord
  onOpen: () => void
}) {
  const { surveyId, answeredCount, questionCount } = record
  // Steers the whole card: the chip, the button and, through data-state, the styling. Only a
  // pending card has the progress bar, so a draft with 6 of 10 answers fills it to 60%. A closed
  // one says that it was missed in place of question count and reward.
  const state = stateOf(record)
  const answered = text(
    `已填写${answeredCount}/${questionCount}题`,
    `${answeredCount}/${questionCount} answered`,
  )
  return (
    <article className={css.record} data-state={state}>
      <header>
        <ActivityIcon asset={TourismSurveyCatalog.find(surveyId)?.icon ?? ''} side={42} />
        <h2 className={css.title}>{surveyTexts.title(surveyId)}</h2>
        <span className={css.chip}>{text(...states[state].chip)}</span>
      </header>
      {record.closed ? (
        <p className={css.facts}>{surveyTexts.missed()}</p>
      ) : (
        <p className={css.facts}>
          <span>{surveyTexts.questions(questionCount)}</span>
          <RewardLine record={record} />
        </p>
      )}
      {state === 'pending' && (
        <label className={css.answered}>
          {answered}
          <progress value={answeredCount} max={questionCount} />
        </label>
      )}
      <footer className={css.foot}>
        <span>{timeText(record)}</span>
        <button onClick={onOpen}>{text(...states[state].action)}</button>
      </footer>
    </article>
  )
})
