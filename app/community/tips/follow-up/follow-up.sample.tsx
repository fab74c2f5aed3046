/*
 * Puts the follow-up cards on show in three states, and the supplement form with one of the same
 * sample records.
 */
import { useState } from 'react'
import { ownSamples } from '../store/samples.ts'
import { FollowUpCards } from './follow-up-cards.tsx'
import { SupplementForm } from './supplement-form.tsx'
import { Supplement } from './supplement.ts'

/**
 * Relies on ownSamples giving at least three records in this order; the assertions below would
 * pass undefined on if one were missing.
 */
const [following, pending, completed] = ownSamples()

export const Following = () => <FollowUpCards followUp={following!} />
export const Pending = () => <FollowUpCards followUp={pending!} />
export const Completed = () => <FollowUpCards followUp={completed!} />

export function Supplementing() {
  const [supplement] = useState(() => new Supplement(following!.report.id))
  return <SupplementForm supplement={supplement} followUp={following!} onTaken={() => {}} />
}
