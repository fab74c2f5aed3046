/*
 * Takes feedback from signed-in users and gives each their own messages back, page by page.
 * Messages are held in memory by account: the sample account starts with those read from
 * `sample-messages.txt`, and a new one goes before the older ones. Names, portraits and full
 * addresses are added when the list is asked for, not stored.
 */
import { readFileSync } from 'node:fs'
import { forUser, sample, type Account } from '../accounts/accounts.ts'
import { day, stamp } from '../clock.ts'
import { picture } from '../news/article-record.ts'
import { refusal, success, type Studio } from '../studio.ts'

interface Message {
  id: number
  createTime: string
  type: string
  title: string
  content: string
  mediaList: string[]
  replayName?: string
  replayContent?: string
}

/**
 * Used in both directions: the samples take 7100, 7099 and so on downwards, new messages 7101 and
 * upwards. So no id comes twice, and a newer message has the higher one.
 */
let lastId = 7100

const samples = readFileSync(new URL('sample-messages.txt', import.meta.url), 'utf8')
  .split('\n')
  .filter((line) => line && !line.startsWith('#'))
  .map((line, i): Message => {
    const [age, type, title, content, scenes, replayName, replayContent] = line
      .split('|')
      .map((part) => part.trim())
    const id = lastId - i
    const mediaList = scenes ? scenes.split(' ').map((scene) => picture(scene, id, 540, 960)) : []
    // Each line lies a further 1733 seconds back, so messages of the same day differ in time and
    // keep the file's order.
    const createTime = stamp(Date.now() - Number(age) * day - i * 1_733_000)
    return { id, createTime, type, title, content, mediaList, replayName, replayContent }
  })

/** The newest first. Only the sample account has written before, and nobody answers new ones. */
const written = new WeakMap<Account, Message[]>([[sample, samples]])

export function feedbackRoutes(studio: Studio) {
  studio.post(
    '/vrk-web/message/add_message',
    forUser(({ body: { type, title, content, mediaList } }, user) => {
      // An empty list of media will do, a missing one won't.
      if (!type || !title || !content || !Array.isArray(mediaList)) return refusal('反馈内容不完整')
      const message = { id: ++lastId, createTime: stamp(), type, title, content, mediaList }
      written.set(user, [message, ...(written.get(user) ?? [])])
      return success()
    }),
  )

  studio.get(
    '/vrk-web/message/get_my_message_list',
    forUser(({ query, headers }, user) => {
      // A page or limit that is missing, zero or no number falls back to 1 or 10.
      const currPage = Number(query.get('page')) || 1
      const size = Number(query.get('limit')) || 10
      const all = written.get(user) ?? []
      const whole = (address: string) =>
        address.startsWith('/') ? `http://${headers.host}${address}` : address
      // Page 2 of 10 takes the places 10 to 19. A page past the end is empty but still tells the
      // full count.
      const list = all.slice((currPage - 1) * size, currPage * size).map((message) => ({
        ...message,
        mediaList: message.mediaList.map(whole),
        uname: user.profile.nick || user.profile.uname,
        userAvastar: whole(user.profile.headimgurl),
        replayAvastar: message.replayName ? whole(picture('portrait', message.replayName, 72, 72)) : null,
      }))
      return success({
        page: { list, currPage, totalCount: all.length, totalPage: Math.ceil(all.length / size) },
      })
    }),
  )
}
