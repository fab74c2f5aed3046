import { expect, test } from 'vitest'
import { QaAskDecoder, QaAskEmpty } from './ask-decoder.ts'

const bytes = (text: string) => new TextEncoder().encode(text)

/** What each chunk gives, and then the end. */
function decode(type: string | undefined, chunks: (string | Uint8Array)[]) {
  const decoder = new QaAskDecoder(type)
  const texts = chunks.map((chunk) => decoder.addBytes(typeof chunk === 'string' ? bytes(chunk) : chunk))
  return [...texts, decoder.finish()]
}

test.each([
  ['text/event-stream', ['data: Hel', 'lo\r\n\ndata:{"content":" you"}\n'], ['', 'Hello you', '']],
  [undefined, ['data: a\nevent: x\n: note\ndata: [DONE]\ndata: b\n', 'data: c'], ['a', '', '']],
  [undefined, ['data: {"code":500,"text":"no"}\ndata: {broken\ndata: end '], ['{broken', 'end ']],
  ['text/plain', [bytes('海岛游').slice(0, 4), bytes('海岛游').slice(4)], ['海', '岛游', '']],
  [undefined, [new Uint8Array([255, 255])], ['\uFFFD\uFFFD', '']],
  [undefined, ['  {"result":{"reply":', '{"text":"好"}}}'], ['', '', '好']],
])('%s: %j gives %j', (type, chunks, texts) => expect(decode(type, chunks)).toEqual(texts))

test.each([
  '{"code":500,"text":"no"}',
  '{"result":"","text":"no"}',
  '{"result":{"profile":"p","serverTime":1},"text":"no"}',
  '{"result":{"data":{"answer":"no"}}}',
  '["no"]',
])('%s is no answer', (json) => expect(() => decode('application/json', [json])).toThrow(QaAskEmpty))

test('a web page of a proxy is no answer', () => {
  expect(() => decode('text/html', ['<!DOCTYPE html>\n<html><h1>502 Bad Gateway</h1>'])).toThrow(QaAskEmpty)
  expect(decode('text/html', ['<p>好</p>'])).toEqual(['<p>好</p>', ''])
})
