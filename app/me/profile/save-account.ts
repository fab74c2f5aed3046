/*
 * Checks an edited profile, sends it to the server and keeps the answer both under its own storage
 * key and in MineRepository. A photo that is still a local file is uploaded first, so that its
 * address can travel in the same request. The token read at the start is compared again around the
 * slow steps, which ties the whole save to one session. Refusals are thrown as MineUnavailable
 * with words for the user.
 */
import { untilSignOut } from '../../account/local-session.ts'
import { accountFrom, genderCodes, type MineAccount } from '../../account/mine-account.ts'
import { MineRepository } from '../../account/mine-repository.ts'
import { failAsUnavailable, MineUnavailable } from '../../account/mine-unavailable.ts'
import { characterCount } from '../../core/formats/characters.ts'
import { json, Kept } from '../../core/kept.ts'
import { fieldsFrom, isFields } from '../../core/server/fields.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvToken } from '../../core/server/token.ts'
import { isLocalFile } from '../../phone/files.ts'
import { listedCityOf, province } from './place.ts'

const kept = new Kept('mine_profile_saved', untilSignOut, json(fieldsFrom))

export const nicknameLimit = 20
export const bioLimit = 100

export function isNicknameValid(nickname: string) {
  // Spaces at the ends do not count, so a single character between two spaces is refused. The
  // nickname is sent trimmed in the same way.
  const count = characterCount(nickname.trim())
  return count >= 2 && count <= nicknameLimit
}

/** Saves the profile and answers it as the server has it now. `onUploaded` hears where a new photo lies. */
export async function saveAccount(account: MineAccount, onUploaded?: (url: string) => void) {
  const token = QvToken.getToken()
  // One user's profile must not reach whoever signs in while it is on its way.
  const requireSession = () => {
    if (!token || QvToken.getToken() !== token) throw new MineUnavailable('请先登录')
  }
  requireSession()
  if (!isNicknameValid(account.nickname)) throw new MineUnavailable('请输入2到20个字的昵称')
  if (characterCount(account.bio) > bioLimit) throw new MineUnavailable('个人简介最多100个字')

  const data = {
    nick: account.nickname.trim(),
    usex: genderCodes[account.gender ?? 'hidden'],
    uemail: account.email.trim(),
    location: account.location.trim(),
    memo: account.bio,
    headimgurl: await avatarAddress(account.avatar.trim(), onUploaded),
  }
  // The upload above may have taken long enough for the session to change, so the token is
  // compared again before anything is posted.
  requireSession()
  const { user } = await QvHttp.post('/vrk-web/webuser/updateUserInfo', { data, showErrorMsg: true }).catch(
    failAsUnavailable,
  )
  if (!isFields(user)) throw new MineUnavailable('保存失败，请重试')
  // A session that ended during the post throws here, before the answer is kept, although the
  // server may already have saved it.
  requireSession()

  const saved = accountFrom(user)
  kept.change(() => toJson(saved))
  MineRepository.keepSaved(user)
  return saved
}

async function avatarAddress(avatar: string, onUploaded?: (url: string) => void) {
  // With no photo, or one of the app's own pictures, the cached address is sent back, or an empty
  // string when none is cached.
  if (!avatar || avatar.startsWith('assets/')) return MineRepository.cachedUserField('headimgurl') ?? ''
  if (!isLocalFile(avatar)) return avatar
  const url = await MineRepository.uploadFile(avatar)
  // Called before the profile is posted, so the caller knows the address even if the post then
  // fails.
  onUploaded?.(url)
  return url
}

/**
 * An empty location becomes null in both fields. A location in which no listed city is found is
 * kept whole as the city.
 */
const toJson = ({ nickname, maskedPhone, avatar, gender, email, location, bio }: MineAccount) => ({
  nickname,
  maskedPhone,
  avatar,
  gender: gender ?? null,
  email,
  province: location.includes(province) ? province : null,
  city: listedCityOf(location) ?? (location || null),
  location: location || null,
  bio,
})
