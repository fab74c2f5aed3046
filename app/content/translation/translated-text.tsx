import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { AppLanguage } from '../../core/language.ts'
import { ArticleTextTranslator } from './article-text-translator.ts'

/**
 * A server's text; in English its translation, as soon as one is known. It is bare text: style, line limit and
 * alignment are those of the element around it.
 */
export const TranslatedText = observer(function TranslatedText({ text }: { text: string }) {
  const translator = ArticleTextTranslator.instance
  const english = AppLanguage.locale === 'en'
  useEffect(() => {
    if (english) void translator.display(text)
  }, [translator, english, text])
  return (english && translator.peek(text)) || text
})
