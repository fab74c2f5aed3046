import { QvNavigator } from '../../core/navigator/navigator.ts'

/** A sample article by its id, or all that its list knows of it. */
export type DemoArticleArguments = Partial<
  Record<'id' | 'title' | 'source' | 'time' | 'image' | 'summary', string>
>

export const openDemoArticle = (given: DemoArticleArguments) =>
  void QvNavigator.push('/home-feed-demo', given)
