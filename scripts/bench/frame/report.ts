/*
 * Gathers measured values in one list that the whole process shares. printReport shows them as a
 * single table and empties the list in the same step, so the next bench begins without them.
 */
import type { Smoothness } from './swipes.ts'

const rows: { measured: string; value: string; budget: string }[] = []

export const report = (measured: string, value: string, budget = '') =>
  void rows.push({ measured, value, budget })

export const ms = (value: number) => `${Math.round(value)} ms`
export const percent = (share: number) => `${(share * 100).toFixed(1)} %`
/**
 * An even count takes the upper of the two middle values: of four, index 4 >> 1 = 2, the third
 * smallest.
 */
export const median = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1]!

export function reportSwipes(what: string, { late, worst, frames }: Smoothness) {
  report(`${what}: longest frame`, ms(worst), '50 ms')
  report(`${what}: late frames of ${frames}`, percent(late), '5 %')
}

export function printReport() {
  if (rows.length) console.table(rows.splice(0))
}
