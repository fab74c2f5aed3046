import { ApiFailure, userText } from '../core/server/failures.ts'

/** A failure of the user centre; its message is meant for the user. */
export class MineUnavailable extends ApiFailure {}

/** What the user centre says of any failure. */
export const mineErrorText = (error: unknown) => userText(error, '加载失败，请重试')

export function failAsUnavailable(error: unknown): never {
  throw new MineUnavailable(mineErrorText(error), { cause: error })
}
