/*
 * Checks where modules land between the articles for a given server configuration. Each case goes
 * through the real reading of the configuration and then through hotRows, and the rows are written
 * as one line of article numbers and module names, which makes their order easy to compare.
 */
import { afterEach, expect, test } from 'vitest'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { homeArticle } from '../feed/home-article.ts'
import { hotRows } from './hot-rows.ts'
import { homeHotMixin } from './index-mixin.ts'

// The configuration is shared by the whole app, so a case must not leave its own behind.
afterEach(() => void (AppRuntimeConfig.values = {}))

/** The rows around so many articles, which are numbered; modules go by their type. */
function placed(configuration: unknown, count: number) {
  AppRuntimeConfig.values = { index_mixin_data: configuration }
  const articles = Array.from({ length: count }, (_, i) => homeArticle({ miId: i + 1 })!)
  return hotRows(articles, homeHotMixin())
    .map((row) => ('module' in row ? row.module.type : row.key))
    .join(' ')
}

// Among the odd values, 'x' is no number, so the ad takes its index 0, and 1.9 counts as 1. The
// bare 'ad' is removed before indexes are given, but the unknown weather keeps its own, so hao has
// index 3 and stands below article 3. In the standard case shanka is missing because its place,
// 15, lies beyond twelve articles.
test.each<[string, unknown, number, string]>([
  ['standard modules', undefined, 12, '1 2 3 4 5 ad 6 7 8 9 10 jingxuan 11 12'],
  ['none without articles', undefined, 0, ''],
  ['a text that is no JSON', '[{type: ad, order: 3}]', 5, '1 2 3 4 5 ad'],
  ['JSON text inside a map', { data: '[{"type":" Topic ","order":"1"}]' }, 2, 'services 1 topic 2'],
  [
    'the services go with the leaders',
    [
      { type: 'person', order: 1 },
      { type: 'shanka', order: -2 },
    ],
    1,
    'shanka 1 person',
  ],
  [
    'odd values',
    [
      { type: 'ad', order: 'x' },
      { type: 'weather' },
      'ad',
      { type: 'topic', order: 1.9, show: 'yes' },
      { type: 'hao' },
    ],
    3,
    'ad services 1 topic 2 3 hao',
  ],
  [
    'hidden ones still count as a configuration',
    [
      { type: 'kuaixun', show: 0 },
      { type: 'person', show: 'NO' },
    ],
    1,
    'services 1',
  ],
])('%s', (_, configuration, articles, rows) => {
  expect(placed(configuration, articles)).toBe(rows)
})
