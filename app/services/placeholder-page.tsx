/*
 * Shows a fixed notice in place of a service's own page, under the title that the navigation
 * passed along.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../core/language.ts'
import { useArguments } from '../core/navigator/navigator-view.tsx'
import { fieldText } from '../core/server/fields.ts'
import { BluePage } from '../ui/page/blue-page.tsx'
import css from './placeholder-page.module.css'

/** Stands for a service or an activity that isn't connected yet. */
export const ServicePlaceholderPage = observer(function ServicePlaceholderPage() {
  // The arguments are typed unknown because the opener decides what they hold, so both go through
  // fieldText before use. An empty title falls back to the general one, and an empty key leaves
  // its line out.
  const given = useArguments<{ title: unknown; actionKey: unknown }>()
  const actionKey = fieldText(given.actionKey)
  return (
    <BluePage title={fieldText(given.title) || text('服务详情', 'Service')}>
      <div className={css.body}>
        <h2 className={css.heading}>
          {text('演示页面，服务尚未接入', "A demo page: this service isn't connected yet")}
        </h2>
        <p className={css.note}>
          {text(
            '当前为 UI 演示环境，预约、支付、领券等功能未对接后端。',
            'This is a demo. Booking, payment and coupons reach no server.',
          )}
        </p>
        {actionKey && <p className={css.key}>{text('标识：', 'Key: ') + actionKey}</p>}
      </div>
    </BluePage>
  )
})
