/*
 * Two pages that are opened from the review cards and the consent line. One shows the title of an
 * agreement with a fixed notice, the other an uploaded document in full size. Neither changes the
 * application; they show what the caller passes in.
 */
import { useLayer } from '../../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../../core/navigator/navigator.ts'
import { Picture } from '../../../../ui/picture.tsx'
import { CardList, Note, SelvoraApplyPage, TextButton } from '../chrome/chrome.tsx'
import type { SelvoraApplyFile } from '../draft/file.ts'
import css from './review.module.css'

const noAgreementYet = '协议正文待接入，暂不能作为正式协议。'
/**
 * Used twice: in place of a picture that can't be drawn, and as the label of the button when the
 * file has no local path.
 */
const noPreview = '暂时无法预览，请重试'

export const SelvoraApplyAgreementPage = ({ title }: { title: string }) => (
  <SelvoraApplyPage help={[noAgreementYet]}>
    <CardList>
      <article className={css.side}>
        <h2 className={css.sideTitle}>{title}</h2>
        <p className={css.label}>{noAgreementYet}</p>
      </article>
    </CardList>
  </SelvoraApplyPage>
)

/** An uploaded licence or letter, whole. */
export function SelvoraApplyMaterialPage({ title, file }: { title: string; file?: SelvoraApplyFile }) {
  const layer = useLayer()
  // Pushes the view of this layer again in its place, so the new page starts with the same title
  // and file.
  const again = () => QvNavigator.replace(layer, () => QvNavigator.pushPage(layer.view))
  return (
    <SelvoraApplyPage help={['证照只在本申请流程中预览，不展示到公开主页。']}>
      {file?.localPath ? (
        <CardList>
          <article className={css.side}>
            <h2 className={css.sideTitle}>{title}</h2>
            {(file.mock || file.remoteId?.startsWith('mock:')) && <Note>演示文件，非正式上传结果</Note>}
            <Picture source={file.localPath} alt={title} instead={<p className={css.link}>{noPreview}</p>} />
          </article>
        </CardList>
      ) : (
        <TextButton className={css.again} onClick={again}>
          {noPreview}
        </TextButton>
      )}
    </SelvoraApplyPage>
  )
}
