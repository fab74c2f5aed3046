import { observable } from 'mobx'
import { Observer } from 'mobx-react-lite'
import { expect, onTestFinished, test, vi } from 'vitest'
import { nextFrame, show } from '../../../tests/show.tsx'
import { AppLanguage } from '../../core/language.ts'
import { ArticleTextTranslator } from './article-text-translator.ts'
import { TranslatedText } from './translated-text.tsx'

test('follows the language and its text, and never shows a late translation of an earlier one', async () => {
  onTestFinished(() => void (AppLanguage.mode = 'zh'))
  const [first, second] = ['一片叶子上的雨季', '溪谷里的萤火之夜']
  const source = observable.box(first)
  const fetched = vi.spyOn(globalThis, 'fetch')
  const box = await show(<Observer>{() => <TranslatedText text={source.get()} />}</Observer>)
  await nextFrame()
  expect(box.textContent).toBe(first)
  expect(fetched).not.toHaveBeenCalled()

  AppLanguage.mode = 'en'
  await Promise.resolve()
  source.set(second)
  await ArticleTextTranslator.instance.display(first)
  await expect.poll(() => box.textContent).toBe('A night of fireflies in the valley')

  AppLanguage.mode = 'zh'
  await expect.poll(() => box.textContent).toBe(second)
})
