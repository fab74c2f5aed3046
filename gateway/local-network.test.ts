/*
 * Filters one mixed list through the check, so that a local address it misses and a public one it
 * catches fail the same comparison.
 */
import { expect, test } from 'vitest'
import { isLocalAddress } from './local-network.ts'

test('tells local addresses from public ones, however they are spelled', () => {
  const local = [
    '10.0.0.1',
    '[::1]',
    '[::10.0.0.1]',
    '[::ffff:10.0.0.1]',
    '[::ffff:0:10.0.0.1]',
    '[64:ff9b::10.0.0.1]',
    '[2002:a00:1::]',
  ]
  const open = ['8.8.8.8', '[::ffff:8.8.8.8]', '[64:ff9b::8.8.8.8]', '[2606:4700::1111]']
  expect([...local, ...open].filter(isLocalAddress)).toEqual(local)
})
