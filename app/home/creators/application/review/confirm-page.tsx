/*
 * Shows the filled-in application for a last check, takes the consent and submits. The session's
 * draft supplies the values, while a Confirmation holds the consent and the state of the request.
 * Changing a card either closes this page with the section as its result or, for the entry card,
 * goes back to the first step. Once a receipt is there, the session ends and the progress page
 * takes the place of the application's pages.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { Consent } from '../../../../account/form/consent.tsx'
import { useBackGuard, useLayer } from '../../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../../core/navigator/navigator.ts'
import { ProgressRing } from '../../../../ui/status/progress-ring.tsx'
import { BarButton, BottomBar, CardList, Note } from '../chrome/chrome.tsx'
import { SelvoraApplyPage, SelvoraApplyStepBar, StepHeading, TextButton } from '../chrome/chrome.tsx'
import { askToDiscard } from '../draft/keep-session.ts'
import type { SelvoraApplySection, SelvoraApplySession } from '../draft/session.ts'
import {
  applyRoute,
  openApplyProgress,
  preloadApplyProgress,
  reloadCreatorCard,
} from '../open-application.tsx'
import { Confirmation } from './confirmation.ts'
import { ReviewCards } from './review-cards.tsx'
import css from './review.module.css'
import { SelvoraApplyAgreementPage } from './side-pages.tsx'

/** The third step of the application. It hands back the section of the form that the user wants to change. */
export const SelvoraHaoApplyConfirmPage = observer(function SelvoraHaoApplyConfirmPage(props: {
  session: SelvoraApplySession
}) {
  const { session } = props
  const { draft } = session
  const layer = useLayer()
  // Made once per mounted page. A new one on each render would lose the consent and give a first
  // application another key.
  const [confirmation] = useState(() => new Confirmation(session))
  const { submitting } = confirmation
  useBackGuard(() => confirmation.submitting)
  useEffect(preloadApplyProgress, [])

  async function edit(section: SelvoraApplySection) {
    if (section !== 'entry') return QvNavigator.close(layer, section)
    // A revision has no first step to go back to.
    if (QvNavigator.backTo(applyRoute) || (session.holdsWriting && !(await askToDiscard()))) return
    // Reached only where there is no first step, and when nothing written is at stake or the user
    // agreed to drop it.
    session.end()
    QvNavigator.backTo('/', '/home')
  }

  async function submit() {
    const receipt = await confirmation.submit()
    // The session and this page stay as they are, so another tap tries again with the same key.
    if (!receipt) return
    // Comes before the check for leaving: the application is stored either way, so the session
    // must end and the card must be reloaded even if the user has moved on.
    session.end()
    reloadCreatorCard()
    if (layer.leaving) return
    // This page is left out because replace needs its layer on the next line. The list is a slice,
    // so closing pages doesn't disturb the loop.
    for (const page of applicationPages()) if (page !== layer) QvNavigator.close(page)
    await QvNavigator.replace(layer, () => openApplyProgress(receipt))
  }

  return (
    <SelvoraApplyPage help={['请核对已填写的申请资料。', '提交后进入审核，审核通过后才会开通Selvora号。']}>
      <CardList>
        <SelvoraApplyStepBar step={3} />
        <StepHeading title="确认申请信息">请核对以下信息，确认无误后提交审核</StepHeading>
        {!draft.canOpenConfirm && <Note>资料还不完整，请返回对应步骤补充。</Note>}
        <ReviewCards
          snapshot={draft.submission}
          pictures={draft.pictures}
          childLabel={draft.childLabel}
          edit={(section) => (
            <TextButton disabled={submitting} onClick={() => edit(section)}>
              修改
            </TextButton>
          )}
        />
        <div className={css.consent}>
          <Note>提交后将进入平台审核，审核通过后方可开通Selvora号。</Note>
          <Consent agreed={confirmation.agreed} disabled={submitting} onChange={confirmation.agree}>
            <span>我已阅读并同意</span>
            <AgreementLink title="Selvora号入驻协议" />和
            <AgreementLink title="隐私政策" />
          </Consent>
        </div>
      </CardList>
      <BottomBar className={css.bar}>
        <BarButton look="outlined" disabled={submitting} onClick={() => QvNavigator.close(layer)}>
          上一步
        </BarButton>
        <BarButton disabled={!confirmation.canSubmit} aria-busy={submitting} onClick={submit}>
          {submitting && <ProgressRing />}
          {submitting ? '提交中…' : '提交申请'}
        </BarButton>
      </BottomBar>
    </SelvoraApplyPage>
  )
})

/** From the first step on; in a revision, which has none, all above the main screen. */
function applicationPages() {
  const { pages } = QvNavigator
  const firstStep = pages.findLastIndex(({ name }) => name === applyRoute)
  const main = pages.findLastIndex(({ name }) => name === '/home')
  // findLastIndex gives -1 for a name that isn't there. With the main screen at 1 and the first
  // step at 3, the cut is max(3, 2, 1) = 3; without a first step it is 2. The final 1 spares the
  // bottom page when neither is found.
  return pages.slice(Math.max(firstStep, main + 1, 1))
}

const AgreementLink = ({ title }: { title: string }) => (
  <button
    type="button"
    className={css.link}
    onClick={() => QvNavigator.pushPage(<SelvoraApplyAgreementPage title={title} />)}
  >
    《{title}》
  </button>
)
