/*
 * Shows the progress of one of the user's own tips, with a bar to go back or to add material.
 * OwnTip loads the follow-up and OwnTipView decides what to draw of it. A pull or an accepted
 * supplement refreshes the cards in place, while a change of user starts the load over.
 */
import { useLayer } from '../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { useController, useUserChange } from '../../../core/registry.ts'
import { QvRefreshList } from '../../../ui/refresh-list/refresh-list.tsx'
import { WhitePage } from '../../white-page.tsx'
import { myTipsRoute, openTipSupplement, useTipId } from '../open-tip.ts'
import { FollowUpCards } from './follow-up-cards.tsx'
import { OwnTipView } from './own-tip-view.tsx'
import { OwnTip } from './own-tip.ts'
import css from './progress-page.module.css'

/** What has become of one of the user's own tips. */
export function TipReportProgressPage() {
  const layer = useLayer()
  const id = useTipId()
  const tip = useController(() => new OwnTip(id))
  useUserChange(() => void tip.restart())
  // With other pages open, closing this one is enough. If it is the only page, nothing lies
  // beneath it, so it is replaced and the list of the user's tips is pushed.
  const backToList = () =>
    QvNavigator.pages.length > 1
      ? QvNavigator.close(layer)
      : QvNavigator.replace(layer, () => void QvNavigator.push(myTipsRoute))
  const supplement = async () => {
    // Coming back with anything but true means that nothing was added, and the request is spared.
    if ((await openTipSupplement(id)) === true) void tip.refresh()
  }
  return (
    <WhitePage title="查看进度" onBack={backToList}>
      <OwnTipView tip={tip}>
        {(followUp) => (
          <>
            <QvRefreshList onRefresh={tip.refresh}>
              <FollowUpCards followUp={followUp} />
            </QvRefreshList>
            <footer className={css.bar}>
              <button className={css.back} onClick={backToList}>
                返回列表
              </button>
              {followUp.canSupplement && (
                <button className={css.supplement} onClick={() => supplement()}>
                  补充资料
                </button>
              )}
            </footer>
          </>
        )}
      </OwnTipView>
    </WhitePage>
  )
}
