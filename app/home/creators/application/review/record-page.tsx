import type { SelvoraApplyReceipt } from '../../../../account/application/receipt.ts'
import { useClosingWithUser } from '../../../../account/whose-page.ts'
import { CardList, SelvoraApplyPage } from '../chrome/chrome.tsx'
import { ReviewCards } from './review-cards.tsx'

/** What was submitted. It goes with the session: the number and the papers are nobody else's to read. */
export function SelvoraHaoApplyRecordPage({ receipt }: { receipt: SelvoraApplyReceipt }) {
  useClosingWithUser()
  return (
    <SelvoraApplyPage
      title="申请资料"
      help={['这里只展示已提交的资料，不能在本页修改。', '证照和手机号默认脱敏。']}
    >
      <CardList>
        <ReviewCards snapshot={receipt.snapshot} pictures={receipt} />
      </CardList>
    </SelvoraApplyPage>
  )
}
