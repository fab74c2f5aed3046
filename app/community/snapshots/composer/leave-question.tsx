/*
 * Asks the user what to do with unpublished writing and resolves to one of three actions. Where a
 * draft is possible a dialog with three buttons is shown; otherwise a plain confirmation, which
 * can only end in discarding or in going on.
 */
import { text } from '../../../core/language.ts'
import { QvDialog } from '../../../ui/modals/dialog.tsx'
import css from './leave-question.module.css'

/**
 * These values also serve as class names in the stylesheet, through css[action], so renaming one
 * means renaming its class.
 */
type LeaveAction = 'saveDraft' | 'discard' | 'keep'

/** Asks what is to become of what was written. */
export async function askLeaveAction(canSaveAsDraft: boolean): Promise<LeaveAction> {
  // A dialog that closes without an answer yields null or undefined, which becomes "keep": writing
  // is discarded only on an explicit choice.
  if (canSaveAsDraft) return (await QvDialog.show<LeaveAction>(true, <LeaveDraftSheet />)) ?? 'keep'
  const discards = await QvDialog.confirm(
    text('放弃编辑', 'Discard'),
    text('当前内容尚未发布，离开后将丢失已填写内容。', 'This snap is not posted. Leaving will discard it.'),
    { title: text('放弃编辑？', 'Discard this snap?'), cancelText: text('继续编辑', 'Keep editing') },
  )
  return discards ? 'discard' : 'keep'
}

function LeaveDraftSheet() {
  // The action given to close is what the awaited show resolves to.
  const answer = (action: LeaveAction, label: string) => (
    <button className={css[action]} onClick={() => QvDialog.close(action)}>
      {label}
    </button>
  )
  return (
    <div className={css.question}>
      <h2 className={css.title}>{text('保存到草稿箱？', 'Save to drafts?')}</h2>
      <p className={css.message}>
        {text(
          '当前内容尚未发布，保存后可在草稿箱继续编辑。',
          'This snap is not posted. Save it to drafts to keep editing later.',
        )}
      </p>
      {answer('saveDraft', text('保存草稿', 'Save draft'))}
      {answer('discard', text('不保存', "Don't save"))}
      {answer('keep', text('继续编辑', 'Keep editing'))}
    </div>
  )
}
