import { withLimit } from './waiting.ts'

export interface SpeechEvents {
  /** An utterance began, or went on after a pause. */
  start(): void
  complete(): void
  cancel(): void
  pause(): void
  error(message: string): void
}

/** How long a browser may take to list its voices. */
const voicesLimit = 1000

const service = () => globalThis.speechSynthesis as SpeechSynthesis | undefined
const tagOf = ({ lang }: SpeechSynthesisVoice) => lang.replaceAll('_', '-')

/** The phone's text-to-speech service. It tells only of the newest utterance, and of none after `stop`. */
export class TextToSpeech {
  readonly #events: SpeechEvents
  #language = ''
  #utterance?: SpeechSynthesisUtterance

  constructor(events: SpeechEvents) {
    this.#events = events
  }

  /** Whether there is a voice for the first of these tags that has one; "zh" takes any Chinese voice. */
  async setLanguage(...tags: string[]) {
    const spoken = (await voices()).map(tagOf)
    const fits = (tag: string) => (own: string) => `${own}-`.toLowerCase().startsWith(`${tag}-`.toLowerCase())
    const found = tags.map((tag) => spoken.find(fits(tag))).find((own) => own)
    this.#language = found ?? this.#language
    return found !== undefined
  }

  /** To be called in a tap: an iPhone says nothing by itself before it has been asked to in one. */
  unlock() {
    service()?.speak(new SpeechSynthesisUtterance(''))
    service()?.cancel()
  }

  /** Queues the text, at the phone's normal pace. */
  speak(text: string) {
    const utterance = (this.#utterance = new SpeechSynthesisUtterance(text))
    const tell = (event: () => void) => utterance === this.#utterance && event()
    const { start, complete, cancel, pause, error } = this.#events
    utterance.lang = this.#language
    utterance.rate = 1
    utterance.onstart = utterance.onresume = () => tell(start)
    utterance.onend = () => tell(complete)
    utterance.onpause = () => tell(pause)
    utterance.onerror = ({ error: message }) =>
      tell(message === 'interrupted' || message === 'canceled' ? cancel : () => error(message))
    // A service that was paused stays so for all that follows.
    if (speechSynthesis.paused) speechSynthesis.resume()
    speechSynthesis.speak(utterance)
  }

  stop() {
    if (!this.#utterance) return
    this.#utterance = undefined
    speechSynthesis.cancel()
  }
}

async function voices() {
  const speech = service()
  if (speech && !speech.getVoices().length) {
    const listed = new Promise((done) => speech.addEventListener('voiceschanged', done, { once: true }))
    await withLimit(listed, voicesLimit).catch(() => {})
  }
  return speech?.getVoices() ?? []
}
