import { NetworkError } from './network.ts'
import { askStudio, besideStudio } from './studio.ts'

/** What the carrier's service reports: 7000 number ready, 6000 signed in (the message is the token), else why not. */
export interface CarrierReport {
  code: number
  message: string
  operator?: string
}

interface Carrier {
  behaviour: 'supported' | 'unsupported' | 'cancelled' | 'timeout' | 'refused'
  operator: string
  /** The number of the SIM card, masked. */
  number: string
}

/**
 * Sign-in with the number of the SIM card. A web page reaches no carrier, so the studio plays it;
 * beside any other API server the service is one that this network doesn't support.
 */
export const OneTapLogin = {
  /** Whether the service answers at all. */
  async isReady(): Promise<boolean> {
    return (await carrier()) !== undefined
  },

  async checkNetwork() {
    const { behaviour, operator } = (await carrier()) ?? unsupported
    return { result: behaviour !== 'unsupported', operator }
  },

  async preLogin(): Promise<CarrierReport & { number: string }> {
    const { operator, number } = (await carrier()) ?? unsupported
    return { code: number ? 7000 : 2016, message: '', operator, number }
  },

  /** Asks for the login token, once the user has agreed. */
  async authorise(): Promise<CarrierReport> {
    const { behaviour, operator } = (await carrier()) ?? unsupported
    if (behaviour === 'cancelled') return { code: 6002, message: 'user cancelled', operator }
    if (behaviour === 'timeout') return { code: 2005, message: 'request timed out', operator }
    if (behaviour !== 'supported') return { code: 6001, message: 'fetch loginToken failed', operator }
    const { token } = await askStudio<{ token: string }>('carrier/token', {})
    return { code: 6000, message: token, operator }
  },
}

const unsupported: Carrier = { behaviour: 'unsupported', operator: '', number: '' }

async function carrier(): Promise<Carrier | undefined> {
  if (!besideStudio()) return unsupported
  try {
    const answer = await askStudio<Partial<Carrier> | null>('carrier')
    return answer?.behaviour ? { ...unsupported, ...answer } : unsupported
  } catch (error) {
    return error instanceof NetworkError ? undefined : unsupported
  }
}
