/*
 * Opens the flow's bottom sheets and the question before a change that costs something. The show
 * functions return what showSheet answers, and the pickers end it through close. Until then a
 * choice lives only in the picker's own state, so the caller's selection doesn't change while the
 * user is tapping. Cancelling closes with no value, which callers must tell apart from a choice.
 */
import { useState, type ReactNode } from 'react'
import { QvDialog } from '../../../../ui/modals/dialog.tsx'
import { Sheet, SheetGrip, showSheet } from '../../../../ui/modals/sheet.tsx'
import { mostDomains, SelvoraApplyCatalog, type SelvoraApplyOption } from '../draft/catalog.ts'
import { SelvoraApplyStrokeIcon } from './icons.tsx'
import css from './sheets.module.css'

/** What the first two steps' help says of the two kinds. */
export const typesHelp = [
  '机构入驻适用于政务单位、媒体、企业及社会组织。',
  '达人入驻适用于个人创作者及本地内容达人。',
]

export const showSelvoraApplyNote = (lines: string[], title = '入驻帮助') =>
  showSheet(() => (
    <Sheet label={title} className={css.sheet}>
      <SheetGrip className={css.note}>
        <h2 className={css.title}>{title}</h2>
        {lines.map((line) => (
          <p key={line}>{line}</p>
        ))}
      </SheetGrip>
    </Sheet>
  ))

/**
 * Only an explicit yes counts. The dialog can also be dismissed by its barrier, and any answer
 * other than true is taken as no.
 */
export const confirmSelvoraApplyChange = async (message: string) =>
  (await QvDialog.confirm('继续', message, { title: '确认修改', barrierDismissible: true })) === true

/** Answers the id that was confirmed; nothing when the user thought better of it. */
export const showSelvoraApplySinglePicker = (
  title: string,
  options: SelvoraApplyOption[],
  selected?: string,
) =>
  showSheet<string>((close) => (
    <SinglePicker title={title} options={options} selected={selected} close={close} />
  ))

/** Answers the ids in the order in which they were ticked. */
export const showSelvoraApplyDomainPicker = (selected: readonly string[]) =>
  showSheet<string[]>((close) => <DomainPicker selected={selected} close={close} />)

/**
 * Confirm is disabled while nothing is pending, so a confirmed answer is an id. Opened with a
 * selection, it can be confirmed as it is.
 */
function SinglePicker(props: {
  title: string
  options: SelvoraApplyOption[]
  selected?: string
  close: (id?: string) => void
}) {
  const { title, options, close } = props
  // The prop is just the starting value; later taps replace it here and nowhere else.
  const [pending, setPending] = useState(props.selected)
  return (
    <Picker title={title} ready={!!pending} onCancel={() => close()} onConfirm={() => close(pending)}>
      <div className={css.options} role="radiogroup" aria-label={title}>
        {options.map(({ id, label }) => (
          <button key={id} role="radio" aria-checked={id === pending} onClick={() => setPending(id)}>
            {label}
            {id === pending && <SelvoraApplyStrokeIcon kind="check" size={20} />}
          </button>
        ))}
      </div>
    </Picker>
  )
}

/**
 * At least one domain has to stay ticked to confirm. Cancel is the way out without changing
 * anything.
 */
function DomainPicker({ selected, close }: { selected: readonly string[]; close: (ids?: string[]) => void }) {
  // One that is no longer offered would take a place and could never be unticked.
  const [pending, setPending] = useState(() =>
    selected.filter((id) => SelvoraApplyCatalog.domains.some((domain) => domain.id === id)),
  )
  const [limitHit, setLimitHit] = useState(false)

  // A ticked id is removed and a new one goes to the end, which keeps the order of ticking. Each
  // tap also sets the message anew, so the next accepted one clears it.
  function toggle(id: string) {
    const next = pending.includes(id) ? pending.filter((other) => other !== id) : [...pending, id]
    // With three ticked, a fourth makes 4 > max(3, 3) and is refused. Should the picker open with
    // five, unticking one gives 4 > max(3, 5), which is false, so a list that is too long can
    // still be shortened.
    const tooMany = next.length > Math.max(mostDomains, pending.length)
    setLimitHit(tooMany)
    if (!tooMany) setPending(next)
  }

  return (
    <Picker
      title="内容领域"
      ready={pending.length > 0}
      onCancel={() => close()}
      onConfirm={() => close(pending)}
    >
      <p className={css.hint} data-refused={limitHit} aria-live="polite">
        {limitHit ? '最多选择 3 个内容领域' : '最多选择 3 个'}
      </p>
      <div className={css.options}>
        {SelvoraApplyCatalog.domains.map(({ id, label }) => (
          <button key={id} role="checkbox" aria-checked={pending.includes(id)} onClick={() => toggle(id)}>
            {label}
            <span className={css.box}>
              <SelvoraApplyStrokeIcon kind="check" size={12} />
            </span>
          </button>
        ))}
      </div>
    </Picker>
  )
}

/**
 * The shared frame of both pickers: it knows nothing of the choice, only whether it may be
 * confirmed.
 */
const Picker = (props: {
  title: string
  ready: boolean
  onCancel: () => void
  onConfirm: () => void
  children: ReactNode
}) => (
  <Sheet label={props.title} className={css.sheet}>
    <SheetGrip className={css.head}>
      <button onClick={props.onCancel}>取消</button>
      <h2 className={css.title}>{props.title}</h2>
    </SheetGrip>
    {props.children}
    <button className={css.confirm} disabled={!props.ready} onClick={props.onConfirm}>
      确定
    </button>
  </Sheet>
)
