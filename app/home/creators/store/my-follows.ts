import { currentUid } from '../../../account/local-session.ts'
import { QvToken } from '../../../core/server/token.ts'
import { CreatorList } from './creator-list.ts'
import { SelvoraHaoRepository } from './repository.ts'

/** Whom the user follows, beginning with what is remembered; nothing for a guest. */
export const myFollowsList = (pageSize: number) =>
  QvToken.getToken().trim()
    ? new CreatorList(
        (page) => SelvoraHaoRepository.fetchMyFollows(page, pageSize),
        SelvoraHaoRepository.peekMyFollows(pageSize, currentUid()),
      )
    : undefined
