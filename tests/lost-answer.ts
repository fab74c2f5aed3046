import { onTestFinished, vi } from 'vitest'
import { HttpError } from '../app/core/server/failures.ts'
import { QvHttp } from '../app/core/server/http.ts'

/** The server takes what is posted next, but the connection breaks before its answer. */
export function loseNextAnswer() {
  const { post } = QvHttp
  const posting = vi.spyOn(QvHttp, 'post').mockImplementationOnce(async (...call) => {
    await post(...call)
    throw new HttpError('receiveTimeout')
  })
  onTestFinished(() => void posting.mockRestore())
  return posting
}
