import { observable } from 'mobx'

const warmWorkers = 3
/** The service answers with its quota and error notices in place of a translation. */
const notices = /MYMEMORY WARNING|QUERY LENGTH LIMIT|INVALID LANGUAGE PAIR/i

/** Translates the server's Chinese texts into English, each once in a run. Never fails: the text stands in. */
export class ArticleTextTranslator {
  static readonly instance = new ArticleTextTranslator()

  #translations = observable.map<string, string>()
  #loads = new Map<string, Promise<string>>()

  /** The trimmed reply; nothing for an empty one or a notice. */
  static acceptedTranslation(reply?: string) {
    return reply?.trim() && !notices.test(reply) ? reply.trim() : undefined
  }

  /** The translation as far as it is known; an observer hears when it arrives. */
  peek(source: string) {
    return this.#translations.get(source)
  }

  async display(source: string): Promise<string> {
    if (!source.trim()) return source
    return this.peek(source) ?? this.#loads.get(source) ?? this.#load(source)
  }

  /** Translates texts before they show, a few at a time. */
  async warm(sources: Iterable<string>) {
    const waiting = new Set(Array.from(sources, (source) => source.trim())).values()
    const work = async () => {
      for (const source of waiting) await this.display(source)
    }
    await Promise.all(Array.from({ length: warmWorkers }, work))
  }

  #load(source: string) {
    const load = this.#translate(source)
      .catch(() => source)
      .finally(() => this.#loads.delete(source))
    this.#loads.set(source, load)
    return load
  }

  async #translate(source: string) {
    // Whoever reads Chinese never loads the service.
    const { chunksOf, translateChunk } = await import('./my-memory.ts')
    const parts: string[] = []
    for (const chunk of chunksOf(source)) {
      const part = ArticleTextTranslator.acceptedTranslation(await translateChunk(chunk))
      if (!part) return source
      parts.push(part)
    }
    const translation = parts.join(' ')
    this.#translations.set(source, translation)
    return translation
  }
}
