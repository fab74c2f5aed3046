import type { CSSProperties } from 'react'
import type { PaperArguments } from './open-paper.ts'

/** The colours and marks of a page on which questions are answered. */
export interface PlayAccent {
  accent: string
  accentSoft: string
  accentTrack: string
  selectedIcon: string
  unselectedIcon: string
}

export const quizLook: PlayAccent = {
  accent: '#1677ff',
  accentSoft: '#e8f3ff',
  accentTrack: '#d6e4f5',
  selectedIcon: 'assets/circle/quiz/radio_selected.png',
  unselectedIcon: 'assets/circle/quiz/radio_unselected.png',
}

export const surveyLook: PlayAccent = {
  accent: '#10b98f',
  accentSoft: '#e8f8f4',
  accentTrack: '#d7f3ee',
  selectedIcon: 'assets/circle/survey/option_selected.png',
  unselectedIcon: 'assets/circle/survey/option_unselected.png',
}

export const withColors = (look: PlayAccent, given: Partial<PaperArguments>): PlayAccent => ({
  ...look,
  accent: colorArg(given.accent) ?? look.accent,
  accentSoft: colorArg(given.accentSoft) ?? look.accentSoft,
  accentTrack: colorArg(given.accentTrack) ?? look.accentTrack,
})

/** An argument has the alpha first, a style last. */
function colorArg(value: unknown) {
  const isNumber = Number.isFinite(value) || /^([+-]?\d+|0x[\da-f]+)$/i.test(String(value).trim())
  if (!isNumber) return undefined
  const digits = (Number(value) >>> 0).toString(16).padStart(8, '0')
  return `#${digits.slice(2)}${digits.slice(0, 2)}`
}

/** Hands the look to all the styles inside an element. */
export const lookStyle = (look: PlayAccent) =>
  ({
    '--accent': look.accent,
    '--accent-soft': look.accentSoft,
    '--accent-track': look.accentTrack,
    '--selected-icon': `url(/${look.selectedIcon})`,
    '--unselected-icon': `url(/${look.unselectedIcon})`,
  }) as CSSProperties
