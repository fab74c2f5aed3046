import { fieldNumber } from '../../core/server/fields.ts'
import { Files } from '../../phone/files.ts'
import { isApiAddress, request } from '../../phone/network.ts'

/** In bytes; no total where the server told none. */
export interface AppDownloadProgress {
  received: number
  total?: number
}

class AppDownloadCancelled extends Error {}

/** Pieces come faster than anybody reads. */
const reportEvery = 100
/** A phone's line may stall for a while, and a second try begins at the first byte. */
const limits = { receive: 30_000 }

export const AppPackageDownloader = {
  /** Code comes only from where nobody on the way can change it, or from our own server. */
  accepts: (address: string) => URL.parse(address)?.protocol === 'https:' || isApiAddress(address),

  /** Writes the pieces to the file as they come. Whatever fails, nothing of it stays. */
  async download(
    address: string,
    savePath: string,
    signal: AbortSignal,
    onProgress: (progress: AppDownloadProgress) => void,
  ) {
    try {
      signal.throwIfAborted()
      const { status, headers, body } = await request({ method: 'GET', url: address, limits, signal })
      if (status !== 200 || !body) throw new Error(`The package's server answers ${status}`)
      const total = Math.max(fieldNumber(headers.get('content-length')) ?? 0, 0) || undefined
      const report = (received: number) => signal.aborted || onProgress({ received, total })
      await Files.write(savePath, body.pipeThrough(counter(report), { signal }))
      signal.throwIfAborted()
    } catch (error) {
      await Files.remove(savePath).catch(() => {})
      throw signal.aborted ? new AppDownloadCancelled() : error
    }
  },
}

function counter(report: (received: number) => unknown) {
  let received = 0
  let next: ReturnType<typeof setTimeout> | undefined
  const tell = () => {
    next = undefined
    report(received)
  }
  return new TransformStream<Uint8Array, Uint8Array>({
    transform(piece, stream) {
      stream.enqueue(piece)
      received += piece.length
      // Not at once: what comes until then may be the last for a while.
      next ??= setTimeout(tell, reportEvery)
    },
    flush() {
      clearTimeout(next)
      tell()
    },
  })
}
