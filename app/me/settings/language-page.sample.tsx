/*
 * Shows the language page by itself.
 */
import { MineLanguagePage } from './language-page.tsx'

export const LanguagePage = () => <MineLanguagePage />
