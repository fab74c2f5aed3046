import { afterEach, expect, test, vi } from 'vitest'
import { LumioTurn } from '../lumio-session.ts'
import { LumioSpeechController } from './speech-controller.ts'
import { prepareLumioSpeech } from './speech-text.ts'

test.each([
  ['```js\nlet a\n```\n![](a.png)\nhttps://a.test', 'zh-CN', []],
  [
    '### 请看[这里](https://a.test)的**说明**？！\n> - 若 a < b 且 c > d',
    'zh-CN',
    ['请看这里的说明？', '！', '若 a < b 且 c > d'],
  ],
  ['设 a<b，则 <u>一定</u>有 b>a。见 <https://a.test>', 'zh-CN', ['设 a<b，则 一定有 b>a。', '见']],
  ['*大约* 2*15*1.2 元', 'zh-CN', ['大约 2*15*1.2 元']],
  ['* *共 3人*2天* 或 2 * 3 * 4', 'zh-CN', ['共 3人*2天 或 2 * 3 * 4']],
  ['质量 \\(M\\) 越大越强：\n\n$$\na \\approx \\frac{b}{c}\n$$\n\n好', 'zh-CN', ['质量 M 越大越强：', '好']],
  ['One. Two? `Three`.\n```\nopen', 'en-US', ['One. Two?', 'Three.']],
  ['abcde fghijk 海', 'zh-CN', ['abcde fghijk 海']],
  [`海，${'海'.repeat(159)}`, 'zh-CN', [`海，${'海'.repeat(158)}`, '海']],
  [`${'海'.repeat(150)}，${'岛'.repeat(20)}`, 'zh-CN', [`${'海'.repeat(150)}，`, '岛'.repeat(20)]],
])('the script of %j', (answer, language, chunks) =>
  expect(prepareLumioSpeech(answer)).toEqual({ language, chunks }),
)

afterEach(() => void vi.useRealTimers().unstubAllGlobals())

/** A phone with voices for these languages, whose utterances the test plays. */
function phone(...languages: string[]) {
  vi.useFakeTimers()
  const said: any[] = []
  const service = Object.assign(new EventTarget(), {
    getVoices: () => languages.map((lang) => ({ lang })),
    speak: (utterance: unknown) => said.push(utterance),
    cancel() {},
  })
  vi.stubGlobal('speechSynthesis', service)
  vi.stubGlobal('SpeechSynthesisUtterance', function (text: string) {
    return { text }
  })
  return { said, speech: new LumioSpeechController() }
}

const answered = (text: string, id = 'q1') =>
  Object.assign(new LumioTurn(id, '问'), { segments: [text], phase: 'done', attempts: 1 })
const settle = () => vi.advanceTimersByTimeAsync(0)

test('an answer is read sentence by sentence, and the late events of the one before change nothing', async () => {
  const { said, speech } = phone('en-US', 'ZH_tw')
  speech.read(answered('旧的一句。还有一句。'))
  await settle()
  said[0].onstart()
  speech.read(answered('第一句。第二句。', 'q2'))
  await settle()
  said[1].onstart()
  said[0].onerror({ error: 'interrupted' })
  said[0].onend()
  expect([speech.phaseFor('q1'), speech.phaseFor('q2')]).toEqual(['idle', 'playing'])
  said[1].onend()
  said[2].onend()
  expect(said.map(({ text }) => text)).toEqual(['旧的一句。', '第一句。', '第二句。'])
  expect(speech).toMatchObject({ phase: 'idle', enabled: true, notice: undefined })
})

test('auto-speak reads each attempt once, and passes over code without a word', async () => {
  const { said, speech } = phone('zh-CN')
  const turn = answered('一句话。')
  speech.setEnabled(true)
  for (const attempts of [1, 1, 2]) {
    speech.onAnswerCompleted(Object.assign(turn, { attempts }))
    await settle()
  }
  expect(said).toHaveLength(2)
  const code = answered('```\nlet a\n```', 'q2')
  speech.onAnswerCompleted(code)
  expect(speech.takeNotice()).toBeUndefined()
  speech.read(code)
  expect(speech.takeNotice()).toBe('empty')
})

test.each([
  ['no voices', [], undefined, 'unavailable'],
  ['only another language', ['en-US'], undefined, 'unavailable'],
  ['a voice that never begins', ['zh-CN'], undefined, 'failed'],
  ['a voice that fails', ['zh-CN'], 'synthesis-failed', 'failed'],
  ['no tap before', ['zh-CN'], 'not-allowed', 'autoplayBlocked'],
  ['another app’s voice', ['zh-CN'], 'interrupted', undefined],
])('a reading ends with %s', async (_, languages, error, notice) => {
  const { said, speech } = phone(...languages)
  speech.read(answered('一句话。'))
  await settle()
  if (error) {
    said[0].onstart()
    said[0].onerror({ error })
  }
  await vi.advanceTimersByTimeAsync(8000)
  expect(speech).toMatchObject({ phase: 'idle', notice })
})
