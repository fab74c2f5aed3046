import { createHash } from 'node:crypto'
import { autorun } from 'mobx'
import { expect, onTestFinished, test } from 'vitest'
import { become } from '../../tests/signed-in.ts'
import { PerSignIn } from './per-sign-in.ts'
import { signInScope } from './sign-in-scope.ts'

test('each sign-in has a store of its own, under a name that doesn’t give its token away', async () => {
  const history = new PerSignIn(() => ({ name: signInScope('guest'), words: [] as string[] }))
  const seen: string[] = []
  onTestFinished(autorun(() => seen.push(history.current.name)))

  await become('secret')
  const first = history.current
  expect(history.current).toBe(first)
  await become('')
  first.words.push('an answer that came late')
  expect(history.current.words).toEqual([])
  expect(seen).toEqual(['guest', createHash('sha256').update('secret').digest('hex'), 'guest'])
})
