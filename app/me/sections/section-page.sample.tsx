/*
 * Draws one button for each key, which opens the section page with that key as its argument.
 */
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { TextButton } from '../../ui/status/page-note.tsx'

const keys = ['messages', 'posts', 'coupons', 'orders', 'dutyfree', 'activities', 'iptv', 'selvora-pending']

export const Sections = () =>
  keys.map((key) => (
    <TextButton key={key} onTap={() => QvNavigator.push('/mine-section', key)}>
      {key}
    </TextButton>
  ))
