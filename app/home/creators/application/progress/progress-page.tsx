/*
 * Draws how far an application has come: its status, the steps of the review and the submitted
 * details, all taken from one receipt in an ApplyProgress controller. The page gets the controller
 * from useController and passes it to an observing view, so a load that replaces the receipt or
 * changes a flag redraws the cards. Without a receipt there is one message with one button, to
 * retry or to apply. Which words appear, and whether the form may be reopened, is decided by
 * statusCopy and timeline.
 */
import { observer } from 'mobx-react-lite'
import type { SelvoraApplyReceipt } from '../../../../account/application/receipt.ts'
import { useLayer } from '../../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../../core/navigator/navigator.ts'
import { useController } from '../../../../core/registry.ts'
import { QvToast } from '../../../../core/screen/toast.ts'
import { QvRefreshList } from '../../../../ui/refresh-list/refresh-list.tsx'
import { AccountHead, BarButton, BottomBar, Card, Note } from '../chrome/chrome.tsx'
import { SelvoraApplyPage, TextButton } from '../chrome/chrome.tsx'
import { SelvoraApplyChevron, SelvoraApplyStrokeIcon } from '../chrome/icons.tsx'
import { showSelvoraApplyNote } from '../chrome/sheets.tsx'
import { SelvoraApplyCatalog, typeLabels } from '../draft/catalog.ts'
import { useKeptSession } from '../draft/keep-session.ts'
import { SelvoraHaoApplyFormPage } from '../form/form-page.tsx'
import { applyRoute } from '../open-application.tsx'
import { SelvoraHaoApplyRecordPage } from '../review/record-page.tsx'
import { Block, Pair } from '../review/review-cards.tsx'
import css from './progress-page.module.css'
import { ApplyProgress } from './progress.ts'
import { clock, statusCopy, timeline } from './wording.ts'

/**
 * The cards need a receipt and are drawn only once there is one; the page itself takes it as
 * Partial, since it may be opened without.
 */
interface Props {
  receipt: SelvoraApplyReceipt
}

const meTab = 4

const help = [
  '申请提交后进入平台审核。',
  '审核结果会显示在本页，通过后才会开通Selvora号。',
  '演示申请不是正式审核结果。',
]

/** Where the user's application stands. */
export function SelvoraHaoApplyProgressPage({ receipt }: Partial<Props>) {
  // A receipt handed over seeds the controller, so the cards can be drawn before the first load
  // has answered.
  return <ProgressView progress={useController(() => new ApplyProgress(receipt))} />
}

/**
 * The receipt is observed by reference: a redraw follows when the controller gets another receipt,
 * not when a field inside the present one is changed.
 */
export const ProgressView = observer(function ProgressView({ progress }: { progress: ApplyProgress }) {
  const { receipt, failed, refreshing } = progress
  // Undefined until revise has made a session. The hook is called all the same, because React
  // needs the same hooks in the same order on each render.
  useKeptSession(progress.revision)
  // Passing true lets the controller say that nothing is new; the retry button and the return from
  // applying leave it out and stay quiet about that.
  const refresh = () => progress.reload(true)
  // The load is chained to the push, so the record is asked for after that promise resolves and
  // not beside it.
  const apply = () => QvNavigator.push(applyRoute).then(() => progress.reload())
  return (
    <SelvoraApplyPage title="申请进度" help={help}>
      <QvRefreshList onRefresh={refresh}>
        {receipt ? (
          <div className={css.cards} data-status={receipt.progress}>
            <StatusCard receipt={receipt} />
            <TimelineCard receipt={receipt} />
            <InfoCard receipt={receipt} />
            <Note>
              如需了解材料要求或审核规则，可查看
              <button className={css.link} onClick={() => showSelvoraApplyNote(help)}>
                入驻帮助
              </button>
              。
            </Note>
          </div>
        ) : (
          <div className={css.message}>
            <p>{failed ? '进度加载失败，请重试' : '暂无申请记录'}</p>
            <BarButton onClick={failed ? () => progress.reload() : apply}>
              {failed ? '重试' : '申请开通'}
            </BarButton>
          </div>
        )}
      </QvRefreshList>
      {receipt && (
        <BottomBar>
          <BarButton look="outlined" disabled={refreshing} onClick={refresh}>
            {refreshing ? '刷新中…' : '刷新进度'}
          </BarButton>
          <PrimaryButton receipt={receipt} progress={progress} />
        </BottomBar>
      )}
    </SelvoraApplyPage>
  )
})

function PrimaryButton({ receipt, progress }: Props & { progress: ApplyProgress }) {
  const layer = useLayer()
  // 'supplement' has a revise label in any case, 'rejected' only with canEdit. The other states
  // have none and get the way back to the tab.
  const { revise } = statusCopy(receipt)
  if (!revise) return <BarButton onClick={() => QvNavigator.switchTab(meTab)}>返回我的</BarButton>
  // Called on the tap and not while rendering, because revise may store a new session in the
  // controller. A second tap for the same idempotencyKey finds that session again, with what was
  // written in it.
  const open = () =>
    QvNavigator.pushPage(<SelvoraHaoApplyFormPage session={progress.revise(receipt)} keeper={layer} />)
  return <BarButton onClick={open}>{revise}</BarButton>
}

function StatusCard({ receipt }: Props) {
  const { title, description, note } = statusCopy(receipt)
  return (
    <Card>
      <div className={css.status} role="status">
        <span className={css.sign}>
          <SelvoraApplyStrokeIcon kind={receipt.progress === 'approved' ? 'passed' : 'waiting'} size={24} />
        </span>
        <div>
          <h2 className={css.statusTitle}>{title}</h2>
          <p>{description}</p>
        </div>
      </div>
      {note && <Note className={css.note}>{note}</Note>}
      {receipt.mock && <Note className={css.demo}>演示申请，非正式审核结果。</Note>}
    </Card>
  )
}

/**
 * Titles are the React keys, so no two steps of a timeline may share one. The 'ring' step is
 * announced as the current one; a finished review has none.
 */
const TimelineCard = ({ receipt }: Props) => (
  <Card>
    <ol className={css.timeline}>
      {timeline(receipt).map(({ title, subtitle, time, kind }) => (
        <li key={title} data-kind={kind} aria-current={kind === 'ring' ? 'step' : undefined}>
          <span className={css.node}>
            {kind === 'check' && <SelvoraApplyStrokeIcon kind="check" size={11} />}
          </span>
          <div>{title}</div>
          <Note>{subtitle}</Note>
          {time && <Note>{time}</Note>}
        </li>
      ))}
    </ol>
  </Card>
)

function InfoCard({ receipt }: Props) {
  const { type, orgTypeId, orgName, cityName, childName, accountName } = receipt.snapshot
  // False for a talent and undefined for an unknown id. The filter below drops both, so the type
  // label then stands alone without a dot.
  const orgType = type === 'org' && SelvoraApplyCatalog.orgType(orgTypeId)?.label
  // Blank names are dropped before joining: a city without a child gives just the city, and two
  // blanks give an empty text, for which Pair shows its placeholder.
  const place = [cityName?.trim(), childName?.trim()].filter(Boolean).join(' ')
  const record = (
    <TextButton onClick={() => QvNavigator.pushPage(<SelvoraHaoApplyRecordPage receipt={receipt} />)}>
      查看资料
      <SelvoraApplyChevron />
    </TextButton>
  )
  return (
    <Card title="申请信息" action={record} className={css.info}>
      <AccountHead avatar={receipt.avatarPath} name={accountName}>
        <p>{[typeLabels[type], orgType].filter(Boolean).join(' · ')}</p>
      </AccountHead>
      {type === 'org' && <Block label="机构全称" value={orgName} />}
      <Pair label="所属地区" value={place} />
      <Pair label="提交时间" value={clock(receipt.submittedAt)} />
      <Pair label="申请编号" value={receipt.displayNo}>
        <TextButton aria-label="复制申请编号" onClick={() => copy(receipt.displayNo)}>
          <SelvoraApplyStrokeIcon kind="copy" size={16} />
        </TextButton>
      </Pair>
    </Card>
  )
}

/**
 * Writing is refused without permission, and navigator.clipboard is missing outside a secure
 * context; both end in the catch, so success is told only after the write.
 */
async function copy(displayNo: string) {
  try {
    await navigator.clipboard.writeText(displayNo)
    QvToast.show('申请编号已复制')
  } catch {
    QvToast.show('复制失败，请重试')
  }
}
