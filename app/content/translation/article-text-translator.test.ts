/*
 * Checks how a text is cut into chunks for the translation service, and how the translator joins,
 * remembers and gives up on their translations. A local server stands in for the service: it notes
 * each chunk it is asked for and answers as the test decides, so the tests can count requests as
 * well as read results.
 */
import { expect, test } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { ArticleTextTranslator } from './article-text-translator.ts'
import { chunksOf } from './my-memory.ts'

const said = (translatedText: unknown) => ({ responseData: { translatedText } })

async function serve(reply: (chunk: string) => unknown) {
  const asked: string[] = []
  const { seen } = await serveApi(({ url }) => {
    asked.push(new URL(url, 'http://service').searchParams.get('q')!)
    return reply(asked.at(-1)!)
  })
  return { asked, seen, translator: new ArticleTextTranslator() }
}

// Limits are in UTF-8 bytes, while the expected lengths are in UTF-16 units. 潮 takes 3 bytes, so
// 150 of them fill the 450. After 149 of them, 447 bytes, the emoji's 4 would make 451, so it
// moves on whole; as it is two units long, the rest has length 3.
test.each([
  ['450 bytes stay whole', `${'潮'.repeat(100)}。${'汐'.repeat(49)}`, [150]],
  ['451 bytes', 'a'.repeat(451), [450, 1]],
  ['no punctuation', '潮'.repeat(200), [150, 50]],
  ['after the last mark', `${'潮'.repeat(9)}，${'潮'.repeat(90)}。${'汐'.repeat(100)}`, [101, 100]],
  ['never inside an emoji', `${'潮'.repeat(149)}🌊汐`, [149, 3]],
  ['no blank rest', `${'潮'.repeat(149)}。\n`, [150]],
])('chunks: %s', (_, text, lengths) => {
  expect(chunksOf(text).map((chunk) => chunk.length)).toEqual(lengths)
})

test('a text is asked for once, chunk by chunk and without the session', async () => {
  const { asked, seen, translator } = await serve((chunk) => said(chunk[0] === '潮' ? ' Tide ' : 'ebb'))
  const text = '潮'.repeat(150) + '汐&'
  // The same text twice at once must share its requests, and a blank one comes back as it is
  // without any.
  const shown = await Promise.all([text, text, ' '].map((source) => translator.display(source)))
  expect(shown).toEqual(['Tide ebb', 'Tide ebb', ' '])
  expect(await translator.display(text)).toBe('Tide ebb')
  expect(asked).toEqual(['潮'.repeat(150), '汐&'])
  expect(seen[0]!.url).toContain('langpair=zh-CN%7Cen')
  expect(seen[0]!.headers).not.toHaveProperty('deviceid')
})

test.each([
  ['a warning', said('MyMemory Warning: you used all free translations')],
  ['an empty translation', said(' ')],
  ['another shape', { responseData: 'no' }],
  ['no JSON', '<html>'],
])('%s for one chunk leaves the text as it is, until it is shown again', async (_, bad) => {
  let broken = true
  const { asked, translator } = await serve((chunk) => (broken && chunk[0] === '二' ? bad : said('ok')))
  const text = [...'一二三'].map((sign) => sign.repeat(150)).join('')
  expect(await translator.display(text)).toBe(text)
  // The third chunk isn't asked for once the second has failed, as a text is shown translated in
  // full or not at all.
  expect(asked).toHaveLength(2)
  broken = false
  // The failure wasn't remembered, so the same translator asks again and succeeds.
  expect(await translator.display(text)).toBe('ok ok ok')
})

test('a warm-up asks for each trimmed text once, three at a time, and survives failures', async () => {
  const held: (() => void)[] = []
  const { asked, translator } = await serve(async (chunk) => {
    // The chunk is noted before this runs, so the first three requests are held and later ones
    // pass. A fourth sent too early would show in the count below.
    if (asked.length <= 3) await new Promise<void>((go) => held.push(go))
    return chunk === 'b' ? 'broken' : said(chunk.toUpperCase())
  })
  const warming = translator.warm(['a', ' a ', '', 'b', 'c', 'd ', 'e'])
  await expect.poll(() => held.length).toBe(3)
  expect(asked).toHaveLength(3)
  for (const go of held) go()
  await warming
  // The answer for b has no translation in it, so b stays unknown, and the texts after it are
  // still fetched.
  expect([...'abcde'].map((text) => translator.peek(text))).toEqual(['A', undefined, 'C', 'D', 'E'])
  await translator.warm(['a', 'd'])
  // One request each for a to e; the second warm-up found both of its texts and added none.
  expect(asked).toHaveLength(5)
})
