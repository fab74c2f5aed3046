/*
 * Lets a user add a note and media to one of their own tips. The id from the route's arguments
 * goes to two controllers, one for the tip as it stands and one for the unsent draft. OwnTipView
 * hands the follow-up to the form, and a supplement that was taken closes this layer with true,
 * which is the answer that openTipSupplement's caller awaits.
 */
import { useWriterController } from '../../../account/whose-page.ts'
import { useLayer } from '../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { useController } from '../../../core/registry.ts'
import { QvDialog } from '../../../ui/modals/dialog.tsx'
import { WhitePage } from '../../white-page.tsx'
import { useLeaveQuestion } from '../leaving.ts'
import { useTipId } from '../open-tip.ts'
import { longestNote, mostSupplementFiles } from '../store/records.ts'
import { showTitledSheet } from '../titled-sheet.tsx'
import { SupplementForm } from './supplement-form.tsx'
import { OwnTipView } from './own-tip-view.tsx'
import { OwnTip } from './own-tip.ts'
import css from './supplement-page.module.css'
import { Supplement } from './supplement.ts'

const askToLeave = () =>
  QvDialog.confirm('放弃并离开', '补充材料尚未提交，确定离开吗？', { cancelText: '继续编辑' })

/**
 * Both limits come from the constants that the store enforces, so a change there changes this text
 * too.
 */
const help = (
  <div className={css.help}>
    <p>可补充事件最新情况、具体时间及现场图片或视频。</p>
    <p>补充说明与图片／视频至少提供一项。</p>
    <p>新材料会追加到当前爆料，原内容保留。</p>
    <p>{`说明最多 ${longestNote} 字，媒体最多 ${mostSupplementFiles} 个。可从相册选择图片或视频，也可以拍照。文件大小和视频时长以后台配置为准。`}</p>
  </div>
)

/** Adds a note and files to one of the user's own tips. */
export function TipSupplementPage() {
  const layer = useLayer()
  const id = useTipId()
  const tip = useController(() => new OwnTip(id))
  const supplement = useWriterController(() => new Supplement(id))
  const showHelp = () => showTitledSheet('帮助', () => help)
  // The supplement serves as the guarded form: its hasDraft decides whether Back asks, and its
  // staysOpen swallows Back while a submission runs.
  useLeaveQuestion(supplement, askToLeave)
  return (
    <WhitePage
      title="补充材料"
      height={56}
      trailingWidth={60}
      actions={
        <button className={css.helpButton} onClick={() => showHelp()}>
          帮助
        </button>
      }
    >
      <OwnTipView tip={tip}>
        {(followUp) => (
          <SupplementForm
            supplement={supplement}
            followUp={followUp}
            onTaken={() => QvNavigator.close(layer, true)}
          />
        )}
      </OwnTipView>
    </WhitePage>
  )
}
