import { randomUUID } from 'node:crypto'
import type { Studio } from '../studio.ts'
import { sample } from './accounts.ts'

const tokens = new Map<string, string>()

/** The phone number for which the carrier gave this token, once. */
export function takeCarrierToken(token: string) {
  const phone = tokens.get(token)
  tokens.delete(token)
  return phone
}

/**
 * Plays the carrier, who knows the number of the SIM card. The setting `oneTap` says how it behaves:
 * "supported", "unsupported", "cancelled", "timeout" or "refused".
 */
export function carrierRoutes(studio: Studio) {
  studio.settings.oneTap = 'supported'

  studio.get('/studio/carrier', () => ({
    behaviour: studio.settings.oneTap,
    operator: '中国移动',
    number: sample.phone.replace(/(...)....(....)/, '$1****$2'),
  }))
  studio.post('/studio/carrier/token', () => {
    const token = randomUUID()
    tokens.set(token, sample.phone)
    return { token }
  })
}
