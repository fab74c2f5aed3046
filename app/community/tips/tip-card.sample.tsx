/*
 * Draws the card once for each of the first three public sample tips, ignoring taps.
 */
import { publicSamples } from './store/samples.ts'
import { TipReportCard } from './tip-card.tsx'

const card = (place: number) => <TipReportCard report={publicSamples()[place]!} onOpen={() => {}} />

export const Following = () => card(0)
export const Completed = () => card(1)
export const Pending = () => card(2)
