import { inject } from 'vitest'
import { AuthRepository } from '../app/account/auth-repository.ts'
import { QvHttp } from '../app/core/server/http.ts'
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
