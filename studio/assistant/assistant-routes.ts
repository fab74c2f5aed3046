/*
 * Plays the assistant's server: it hands out suggested questions and a profile for each user, then
 * takes an encrypted question and returns the answer in pieces. A client must fetch its profile
 * first, because the key is derived from that and from the time sent in `x-ts`. The ask route
 * checks the time, decrypts, lets answerTo choose the text and manner, and leaves the delivery to
 * send.
 */
import { createDecipheriv, createHash, randomUUID } from 'node:crypto'
import type { ServerResponse } from 'node:http'
import { setTimeout as wait } from 'node:timers/promises'
import { forUser, type Account } from '../accounts/accounts.ts'
import { picture } from '../news/article-record.ts'
import { refusal, success, type Studio } from '../studio.ts'
import { answerTo } from './answers.ts'

/** For so many seconds a question's time is believed. */
const freshness = 300

const questions = {
  出行: ['周末去海岛怎么玩？', '去海边要带什么行李？', '有哪些值得住的酒店和民宿？', '给我一份环岛骑行攻略'],
  生活: ['本地有哪些必吃的美食？', '从机场怎么坐公交进城？'],
  知识: ['潮汐是怎么形成的？', '写一段推算高潮时间的代码'],
}

const chips = [
  ['今日天气', 'rain'],
  ['行李清单', 'bag'],
  ['公交路线', 'train'],
  ['特色美食', 'bowl'],
  ['住宿推荐', 'home'],
]

/** Lumio. The setting `answerPace` is the milliseconds between two pieces of an answer. */
export function assistantRoutes(studio: Studio) {
  const profiles = new WeakMap<Account, string>()
  // Created at the first request and then kept as long as the account object lives. Map's `set`
  // returns the map, so the trailing `get` yields the new value.
  const profileOf = (user: Account) => profiles.get(user) ?? profiles.set(user, randomUUID()).get(user)!

  studio.get('/vrk-web/app-config/multidata/tree/1/ai_qa', () =>
    success({
      menu: Object.entries(questions).map(([sname, names]) => ({
        sname,
        children: names.map((sname) => ({ sname, children: [] })),
      })),
    }),
  )

  studio.get('/vrk-web/app-config/multidata/tree/1/ai_bt', ({ headers }) =>
    success({
      menu: chips.map(([sname, icon], place) => ({
        sname,
        iconUrl: icon && `http://${headers.host}${picture(`icon-${icon}`, place, 96, 96)}`,
      })),
    }),
  )

  studio.get(
    '/vrk-web/qa/common/get_client_config',
    forUser((_, user) => success({ result: { profile: profileOf(user), serverTime: Date.now() } })),
  )

  studio.post(
    '/vrk-web/qa/ask',
    forUser(({ headers, body, response }, user) => {
      const seconds = Number(headers['x-ts'])
      // Written as a negation so that a missing or unreadable header is refused too: it gives NaN,
      // and every comparison with NaN is false.
      if (!(Math.abs(Date.now() / 1000 - seconds) <= freshness)) return refusal('请求已过期')
      const question = decrypt(body.payload, profileOf(user), seconds)
      if (!question) return refusal('无法解密')
      const answer = answerTo(question, `http://${headers.host}`)
      return send(response, answer, Number(studio.settings.answerPace ?? 50))
    }),
  )
}

function decrypt(payload: string, profile: string, seconds: number) {
  // AES-256-CBC needs a key of 32 bytes, the whole digest, and an iv of 16, hence the cut. The two
  // hashed texts differ only in order. `seconds` is already a number here, so a client must hash
  // its plain decimal form: "1700000000.0" in the header is hashed as "1700000000".
  const sha256 = (text: string) => createHash('sha256').update(text).digest()
  const iv = sha256(`${seconds}:${profile}`).subarray(0, 16)
  const decipher = createDecipheriv('aes-256-cbc', sha256(`${profile}:${seconds}`), iv)
  // A wrong key or a damaged payload shows up as a padding error in `final` or as invalid JSON;
  // both end as undefined, which the route turns into a refusal.
  try {
    return String(
      JSON.parse(Buffer.concat([decipher.update(payload, 'base64'), decipher.final()]).toString()).query,
    )
  } catch {
    return undefined
  }
}

async function send(response: ServerResponse, { manner, text }: ReturnType<typeof answerTo>, pace: number) {
  // At a pace of 50 the first piece comes after half a second, or after five seconds in the slow
  // manner.
  await wait(pace * (manner === 'slow' ? 100 : 10))
  // The one manner that returns an answer; the others write to the response themselves and return
  // undefined.
  if (manner === 'json') return success({ result: { answer: text } })

  const isPlain = manner === 'plain'
  response.writeHead(200, { 'content-type': `text/${isPlain ? 'plain' : 'event-stream'}; charset=utf-8` })
  // Ten thousand characters make about 417 events of 24, some 21 seconds at a pace of 50; with 3
  // to an event it would take eight times as long.
  for (const piece of isPlain ? cutBytes(text) : events(text, manner === 'daily' ? 24 : 3)) {
    // Ends the loop once the client has gone, instead of pacing through the rest of a long answer.
    if (response.destroyed) return undefined
    response.write(piece)
    await wait(pace)
  }
  // Cuts the connection after the last piece, so the client has all the text but never sees the
  // closing [DONE].
  if (manner === 'broken') response.destroy()
  else response.end(isPlain ? '' : 'data: [DONE]\n\n')
  return undefined
}

/** Eight bytes at a time, which cuts most characters in two. */
function cutBytes(text: string) {
  const bytes = Buffer.from(text)
  // The last piece may be shorter: 20 bytes become 8, 8 and 4.
  return Array.from({ length: Math.ceil(bytes.length / 8) }, (_, i) => bytes.subarray(i * 8, i * 8 + 8))
}

/**
 * The `u` flag counts whole code points, so an emoji's surrogate pair isn't split, and `[^]` takes
 * in line breaks. An empty text has no match and would throw here.
 */
const events = (text: string, characters: number) =>
  text
    .match(new RegExp(`[^]{1,${characters}}`, 'gu'))!
    .map((content) => `data: ${JSON.stringify({ delta: { content } })}\n\n`)
