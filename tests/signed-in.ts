import { inject } from 'vitest'
import { AuthRepository } from '../app/account/auth-repository.ts'
import { AuthSession } from '../app/core/server/auth-session.ts'
import { QvHttp } from '../app/core/server/http.ts'
import { QvToken } from '../app/core/server/token.ts'
import { QvStorage } from '../app/core/storage.ts'
import { setApiRoad } from '../app/phone/network.ts'

/** Signs in at the tests' studio with an SMS code. A number that no other test uses is an account of one's own. */
export async function signInAtStudio(phone: string) {
  // A page may only read the studio by way of its own server.
  const road = typeof document === 'undefined' ? inject('api') : '/api'
  setApiRoad(road)
  await QvStorage.init()
  await QvHttp.init()
  await AuthRepository.sendCode(phone)
  const { code } = await (await fetch(`${road}/studio/sms/${phone}`)).json()
  const { error } = await AuthRepository.login({ phone, code, agreed: true })
  if (error) throw new Error(error)
}

/** Signs somebody in whom no server knows; nobody with an empty token. */
export async function become(token: string = crypto.randomUUID()) {
  await QvStorage.init()
  await (token ? QvToken.setToken(token) : QvToken.clearToken())
  AuthSession.notifyUidChanged()
}
