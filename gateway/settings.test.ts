import { expect, test } from 'vitest'
import { placeOf, readSettings } from './settings.ts'

const api = { TIDEWELL_API: 'https://api.example.org/' }

test('the hosts of a front decide where the gateway runs', () => {
  expect(placeOf(readSettings({ ...api, TIDEWELL_HOSTS: ' ' }))).toBe('device')
  const settings = readSettings({
    ...api,
    TIDEWELL_HOSTS: 'App.example.org:443, app.example.org:8443',
    TIDEWELL_DOWNLOADS: '*.cdn.example.org',
    TIDEWELL_SOCKET: 'wss://chat.example.org',
  })
  expect(placeOf(settings)).toBe('front')
  expect(settings).toMatchObject({
    api: 'https://api.example.org',
    socket: 'wss://chat.example.org',
    fronts: ['app.example.org', 'app.example.org:8443'],
    downloads: ['*.cdn.example.org'],
  })
})

test.each([
  ['TIDEWELL_API', 'https://api.example.org/v2'],
  ['TIDEWELL_API', 'https://api.example.org?tenant=1'],
  ['TIDEWELL_API', 'https://name:word@api.example.org'],
  ['TIDEWELL_API', 'api.example.org:8080'],
  ['TIDEWELL_SOCKET', 'wss://chat.example.org/rooms'],
  ['TIDEWELL_HOSTS', 'https://app.example.org'],
  ['PORT', 'eighty'],
])('refuses %s=%s', (name, value) => {
  expect(() => readSettings({ ...api, [name]: value })).toThrow(name)
})
