/*
 * Takes one message three times through the same `sendOnce` function: its answer is lost, then the
 * search for it fails, then everything works.
 */
import { expect, test, vi } from 'vitest'
import { HttpError } from './failures.ts'
import { sendOnce } from './send-once.ts'

test.each([
  ['waits while the network fails', new HttpError('receiveTimeout'), 1],
  ['goes out again where the server can’t tell', new HttpError('badResponse', { status: 502 }), 2],
])('a message whose answer was lost %s', async (_, fault, times) => {
  const lost = new HttpError('connection')
  const send = vi.fn().mockRejectedValueOnce(lost).mockResolvedValue('sent')
  const find = vi.fn().mockRejectedValueOnce(fault).mockResolvedValue('found')
  const tryToSend = sendOnce(send, find)
  await expect(tryToSend('hello')).rejects.toBe(lost)
  await tryToSend('hello').catch((error: unknown) => expect(error).toBe(fault))
  expect(send).toHaveBeenCalledTimes(times)
  // After the timeout the message still counts as unanswered, so it is found; after the 502 the
  // second send settled it, so it is sent anew.
  expect(await tryToSend('hello')).toBe(times === 1 ? 'found' : 'sent')
})
