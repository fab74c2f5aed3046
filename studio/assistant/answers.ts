import { readFileSync } from 'node:fs'

/** How an answer travels, where that isn't an ordinary event stream. */
type Manner = 'plain' | 'json' | 'tokens' | 'slow' | 'broken' | 'daily'

/** In the file: "@ keywords @ manner", the Chinese text and, after "@@", the English one. The first that fits answers. */
const answers = readFileSync(new URL('answers.txt', import.meta.url), 'utf8')
  .split(/^@ /m)
  .slice(1)
  .map((entry) => {
    const [head = '', ...lines] = entry.split('\n')
    const [keywords, manner] = head.split(' @ ')
    const [zh = '', en = zh] = lines.join('\n').split('\n@@\n')
    return { keywords: new RegExp(keywords!, 'i'), manner: manner as Manner | undefined, zh, en }
  })

const places = [
  '老码头',
  '东滩',
  '椰湾',
  '灯塔角',
  '红树林',
  '盐田村',
  '珊瑚湾',
  '月亮港',
  '白沙门',
  '渔人岬',
]

export function answerTo(question: string, origin: string) {
  const { manner, zh, en } = answers.find(({ keywords }) => keywords.test(question)) ?? answers.at(-1)!
  const text = (/\p{Script=Han}/u.test(question) ? zh : en).trim().replaceAll('ORIGIN', origin)
  if (manner === 'tokens') return { manner, text: text.replaceAll(' ', '\n') }
  return { manner, text: manner === 'daily' ? dayByDay(text) : text }
}

/** A tour of ten thousand characters. */
const dayByDay = (day: string) =>
  Array.from({ length: Math.ceil(10_000 / day.length) }, (_, passed) =>
    day.replace('DAY', String(passed + 1)).replaceAll('PLACE', places[passed % places.length]!),
  ).join('\n\n')
