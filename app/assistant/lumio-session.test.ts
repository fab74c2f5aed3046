import type { ServerResponse } from 'node:http'
import { when } from 'mobx'
import { expect, onTestFinished, test } from 'vitest'
import { serveApi } from '../../tests/server.ts'
import { signInAtStudio } from '../../tests/signed-in.ts'
import { AuthRepository } from '../account/auth-repository.ts'
import { beginLocalSession } from '../account/local-session.ts'
import { exitCleanUp } from '../core/exit/app-exit-runtime.ts'
import { QvHttp } from '../core/server/http.ts'
import { QvToken } from '../core/server/token.ts'
import { QvStorage } from '../core/storage.ts'
import { QaPayloadSession } from './ask/payload-session.ts'
import { LumioSession } from './lumio-session.ts'
import { plugInAssistant } from './plug-in.ts'

const profile = { code: 200, result: { profile: ' p ' } }
const record = () => QvStorage.get('qa_payload_session', 'text')

async function signIn(token: string) {
  await QvStorage.init()
  await QvHttp.init()
  await QaPayloadSession.clear('主动退出')
  await QvToken.setToken(token)
}

/** A session whose answers the test writes by hand. */
async function chat(token = 'token') {
  const answers: ServerResponse[] = []
  const { seen } = await serveApi(({ method }, response) =>
    method === 'GET' ? profile : void answers.push(response),
  )
  await signIn(token)
  const session = new LumioSession()
  onTestFinished(() => session.dispose())
  const asked = () =>
    expect
      .poll(() => answers.length)
      .toBe(1)
      .then(() => answers.pop()!)
  return { session, seen, asked, ended: () => when(() => !session.busy) }
}

test('a sign-in sets the key up, the server can read the question, and the sign-out forgets it', async () => {
  plugInAssistant()
  await signInAtStudio('13900192001')
  await expect.poll(record).toBeDefined()
  expect(JSON.parse(record()!)).toMatchObject({ userId: AuthRepository.currentUid, wbId: 1, wblc: 1 })
  const session = new LumioSession()
  session.send(' 今天天气怎么样 ')
  await when(() => !session.busy)
  expect(session.last).toMatchObject({ id: 'q1', question: '今天天气怎么样', phase: 'done', completed: true })
  expect(session.last!.plainText).toContain('多云')
  await AuthRepository.logout()
  await expect.poll(record).toBeUndefined()
})

test('a sign-in doesn’t wait for the profile; a question shares its request, and asks anew after a failure', async () => {
  const waiting: ServerResponse[] = []
  await serveApi(({ method }, response) => (method === 'GET' ? void waiting.push(response) : {}))
  await signIn('token')
  plugInAssistant()
  await beginLocalSession('7')
  await expect.poll(() => waiting.length).toBe(1)
  const first = QaPayloadSession.encryptQuery('问')
  waiting.pop()!.writeHead(500).end()
  await expect(first).rejects.toMatchObject({ status: 500 })

  const second = QaPayloadSession.encryptQuery('问')
  await expect.poll(() => waiting.length).toBe(1)
  waiting.pop()!.end(JSON.stringify(profile))
  expect(await second).toBeDefined()
})

test('a set-up that a sign-out overtakes leaves no record', async () => {
  await serveApi(() => QaPayloadSession.clear('主动退出').then(() => profile))
  await signIn('token')
  await QaPayloadSession.onRealLogin('7')
  expect(record()).toBeUndefined()
})

test('the profile is fetched once for each token, and never for a sample session', async () => {
  const { seen, session, ended } = await chat('mock-1')
  session.send('问')
  await ended()
  expect(session.last!.phase).toBe('failed')
  for (const token of ['a', 'a', 'b']) {
    await QvToken.setToken(token)
    await QaPayloadSession.encryptQuery('问')
  }
  expect(seen.map(({ headers }) => headers.token)).toEqual(['a', 'b'])
})

test('a broken answer keeps its text until the retry brings new text; a failed redo restores it', async () => {
  const { session, asked, ended } = await chat()
  expect([session.send('  '), session.send('问'), session.send('再问')]).toEqual([false, true, false])
  const turn = session.last!
  const breakOffAfter = async (text: string) => {
    const answer = await asked()
    answer.write(text)
    await when(() => turn.plainText === text)
    answer.destroy()
    await ended()
  }
  await breakOffAfter('一半')
  expect(turn.phase).toBe('failed')

  session.retry()
  const second = await asked()
  expect(turn).toMatchObject({ phase: 'waiting', plainText: '一半' })
  second.end('全部')
  await ended()

  session.regenerate()
  await breakOffAfter('另一半')
  expect(turn).toMatchObject({ phase: 'done', plainText: '全部', attempts: 3, completed: false })
})

test.each(['', ' \n', 'data: [DONE]\n', '{"code":'])('the answer %j is a failure', async (body) => {
  const { session, asked, ended } = await chat()
  session.send('问')
  ;(await asked()).end(body)
  await ended()
  expect(session.last!.phase).toBe('failed')
})

test.each([
  ['stop', (session: LumioSession) => session.stop()],
  ['leaving the app', () => exitCleanUp.run()],
])('%s ends the request at the server', async (_, end) => {
  const { session, asked } = await chat()
  session.send('问')
  const answer = await asked()
  answer.write('开头')
  await when(() => session.last!.hasText)
  await end(session)
  await expect.poll(() => answer.destroyed).toBe(true)
  expect(session.last).toMatchObject({ phase: 'stopped', plainText: '开头' })
})
