import { ApiFailure, HttpError } from '../core/server/failures.ts'

/** Something that the user asked of their own lists went wrong. The message is meant for the user. */
export class OperationFailure<Op extends string> extends ApiFailure {
  readonly op: Op

  constructor(op: Op, message: string, cause?: unknown) {
    super(message, { cause })
    this.op = op
  }
}

export const isCancellation = (error: unknown) => error instanceof HttpError && error.kind === 'cancelled'
