/*
 * Offers three sample buttons, each of which pushes the own-snapshot preview route with a fixed
 * id.
 */
import { QvNavigator } from '../../../core/navigator/navigator.ts'

const opener = (id: string) => (
  <button onClick={() => QvNavigator.push('/tavrin-snapshot-mine-preview', id)}>Open {id}</button>
)

export const Published = () => opener('mine_1')
export const UnderReview = () => opener('mine_2')
export const Rejected = () => opener('mine_3')
