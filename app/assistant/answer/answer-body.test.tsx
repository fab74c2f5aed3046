import { expect, onTestFinished, test, vi } from 'vitest'
import { show } from '../../../tests/show.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { LumioAnswerBody } from './answer-body.tsx'

async function showAnswer(text: string) {
  onTestFinished(() => void vi.restoreAllMocks())
  const box = await show(<LumioAnswerBody text={text} streaming={false} />)
  await expect.poll(() => box.querySelector('[aria-busy=false] p'), { timeout: 10_000 }).not.toBeNull()
  return box
}

test('only a web address opens, and no link takes the app away', async () => {
  const open = vi.spyOn(QvNavigator, 'openWebView').mockResolvedValue(undefined)
  const box = await showAnswer(
    '看 [a](javascript:alert(1)) [b](/mine) [c](mailto:a@b.test) [d]() [e](http://) [ 好 ](HTTPS://a.test)',
  )
  const followed = [...box.querySelectorAll('a')].map((link) =>
    link.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true })),
  )
  expect(followed).toEqual(Array(6).fill(false))
  expect(open.mock.calls).toEqual([['好', 'HTTPS://a.test']])
})

test('a block that is too much for the renderer shows as it came, among the others', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const box = await showAnswer(`**开头**在这里\n\n${'>'.repeat(6000)} 深处`)
  expect(box.querySelector('strong')!.textContent).toBe('开头')
  expect(box.textContent).toContain('>>> 深处')
})

test('a table that came as HTML is one', async () => {
  const row = (...cells: string[]) => `<tr>${cells.map((cell) => `<td>${cell}</td>`).join('')}</tr>`
  const box = await showAnswer(
    `<p>价目</p><table>${row('鱼', '价')}${row('虾', '9 元')}</table><p>先问价再买</p>`,
  )
  expect([...box.querySelectorAll('th, td')].map((cell) => cell.textContent)).toEqual([
    '鱼',
    '价',
    '虾',
    '9 元',
  ])
  expect(box.querySelectorAll('p')).toHaveLength(2)
})
