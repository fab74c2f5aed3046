/*
 * Asks a running studio for items the way the app's history does, to prove that a kept id is
 * enough to open them again.
 */
import { expect, inject, test } from 'vitest'

const ask = async (path: string) => (await fetch(`${inject('api')}/vrk-web/${path}`)).json()

test("a creator's article is found by its id alone, as history and favourites ask for it", async () => {
  // Taking the id from the list ties the test to no fixed article.
  const { result } = await ask('webuser-selfmedia/getArticles?fromType=5&pageNo=1&pageSize=1')
  const [{ id, title }] = result.records
  const { mmInfo } = await ask(`tv_news/article/${id}`)
  expect(mmInfo).toMatchObject({ miLtitle: title, miContent: expect.stringContaining('<p>') })
})

test('the slow live among the sample likes plays, and again when the history asks for it as a live', async () => {
  const { result: channel } = await ask('tv/get_chanel_detail/harbour_slow')
  // The id comes from the channel's answer, so both routes must agree on it.
  const { result: live } = await ask(`live/get-live-detail/${channel.live_subject_id}`)
  expect(live).toMatchObject({ liveName: channel.chanel_name, playUrl: expect.stringMatching(/^http/) })
})
