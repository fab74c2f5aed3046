export interface QaPayloadCipher {
  /** Travels with the request: the server derives key and vector from it and the profile. */
  seconds: number
  base64: string
}

const utf8 = (text: string) => new TextEncoder().encode(text)
const sha256 = (text: string) => crypto.subtle.digest('SHA-256', utf8(text))

export const QaPayloadCrypto = {
  /** AES-256 in CBC mode, under a key that holds for this profile and this second. */
  async encrypt(plain: string, profile: string): Promise<QaPayloadCipher> {
    const seconds = Math.floor(Date.now() / 1000)
    const secret = await sha256(`${profile}:${seconds}`)
    const iv = (await sha256(`${seconds}:${profile}`)).slice(0, 16)
    const key = await crypto.subtle.importKey('raw', secret, 'AES-CBC', false, ['encrypt'])
    const bytes = new Uint8Array(await crypto.subtle.encrypt({ name: 'AES-CBC', iv }, key, utf8(plain)))
    return { seconds, base64: btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join('')) }
  },
}
