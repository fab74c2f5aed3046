import { makeAutoObservable } from 'mobx'
import { MineFeedbackRepository, type MineFeedbackFailure } from './feedback-repository.ts'

const signatures = [
  [0xff, 0xd8, 0xff],
  [0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a],
]

/** By its first bytes, whatever the file is called. */
export async function isJpegOrPng(file: Blob) {
  const head = new Uint8Array(await file.slice(0, 8).arrayBuffer())
  return signatures.some((signature) => signature.every((byte, i) => head[i] === byte))
}

/** A picked picture among the phone's files, on its way to the server. */
export class Screenshot {
  readonly path: string
  readonly bytes: number
  remoteUrl?: string = undefined
  uploading = false
  /** Of the last upload. */
  failure?: MineFeedbackFailure = undefined
  #dropped = new AbortController()

  constructor(path: string, bytes: number) {
    this.path = path
    this.bytes = bytes
    makeAutoObservable(this)
  }

  /** Does nothing for one that is there, or on its way. Never fails. */
  async upload() {
    if (this.uploading || this.remoteUrl) return
    this.uploading = true
    this.failure = undefined
    try {
      this.remoteUrl = await MineFeedbackRepository.uploadFeedbackImage(
        this.bytes,
        this.path,
        this.#dropped.signal,
      )
    } catch (failure) {
      this.failure = failure as MineFeedbackFailure
    }
    this.uploading = false
  }

  /** Nobody needs it any more. */
  drop() {
    this.#dropped.abort()
  }
}
