import { TextToSpeech, type SpeechEvents } from '../../phone/speech.ts'

/** There is no voice for the language. */
export class LumioSpeechUnavailable extends Error {}

export interface LumioSpeechEngine {
  /** Whether it can go on with an utterance that was paused. */
  readonly holdsPause: boolean
  /** To be called in the tap that will lead to the first words. */
  unlock(): void
  setLanguage(language: string): Promise<void>
  speak(chunk: string): void
  resume(chunk: string): void
  /** Nothing more is told of what was being said. */
  stop(): void
}

export class LumioSystemSpeechEngine implements LumioSpeechEngine {
  readonly holdsPause = false
  #service: TextToSpeech
  #language?: string

  constructor(callbacks: SpeechEvents) {
    this.#service = new TextToSpeech(callbacks)
  }

  async setLanguage(language: string) {
    if (language === this.#language) return
    if (!(await this.#service.setLanguage(language, language.split('-')[0]!)))
      throw new LumioSpeechUnavailable()
    this.#language = language
  }

  unlock = () => this.#service.unlock()
  speak = (chunk: string) => this.#service.speak(chunk)
  resume = this.speak
  stop = () => this.#service.stop()
}
