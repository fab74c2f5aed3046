import { createContext } from 'react'
import type { Locale } from '../../core/language.ts'

/** The language of what rows say beside their articles' own texts, where that isn't the app's. */
export const ArticleLocale = createContext<Locale | undefined>(undefined)
