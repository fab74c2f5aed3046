import { makeAutoObservable, observableRef } from 'mobx'
import { isFields, type Fields } from './fields.ts'
import { QvHttp, wbId } from './http.ts'
import { Listeners } from '../listeners.ts'

/** The remote configuration, fetched once and read by key; each reader has its own default. */
class RuntimeConfig {
  values: Fields = {}
  /** True once the fetch has ended, whichever way. */
  loaded = false
  /** Why the last fetch brought nothing. */
  failure?: unknown = undefined
  #fetch?: Promise<void>

  constructor() {
    makeAutoObservable(this, { values: observableRef, failure: observableRef })
  }

  /** All callers share the one fetch. The reason only helps to read the log. */
  ensure(reason: string): Promise<void> {
    return (this.#fetch ??= this.fetch(reason))
  }

  /** What a user's "try again" asks for: a new fetch where the last one failed or brought nothing. */
  retry(reason: string): Promise<void> {
    if (this.loaded && !Object.keys(this.values).length) this.#fetch = undefined
    return this.ensure(reason)
  }

  /** The trimmed text form of a value; an empty one or "null" counts as absent. */
  get(key: string): string | undefined {
    const text = String(this.values[key] ?? '').trim()
    return text === '' || text.toLowerCase() === 'null' ? undefined : text
  }

  /** A switch: on for true, a number other than 0, and the texts "true", "1" and "yes". */
  isOn(key: string) {
    const value = this.values[key]
    return typeof value === 'number' ? value !== 0 : /^(true|1|yes)$/i.test(this.get(key) ?? '')
  }

  raw(key: string) {
    return this.values[key] ?? undefined
  }

  private async fetch(reason: string) {
    const start = performance.now()
    const log = (what: string, more = '') => console.debug(`[HOME] 配置${what} ${reason} wbId=${wbId}${more}`)
    const took = () => ` 耗时 ${Math.round(performance.now() - start)}ms`
    this.loaded = false
    log('请求')
    try {
      const data = { ktype: 'app_config', wbId }
      const answer = await QvHttp.get('/vrk-web/app-config/apiConfig', { data })
      this.values = appConfigResultMap(answer)
      this.failure = undefined
      log('完成', `${took()} keys=${Object.keys(this.values).join(',')}`)
    } catch (error) {
      this.failure = error
      log('失败', `${took()} ${error}`)
    }
    this.loaded = true
  }
}

export const AppRuntimeConfig = new RuntimeConfig()

/** Who wants to hear when the client configuration changes. No server announces such a change yet. */
export const AppClientConfig = new Listeners()

const nameFields = ['key', 'name', 'k', 'configKey', 'code']
const valueFields = ['value', 'val', 'configValue', 'v', 'content']

const trimmed = (value: unknown) => String(value ?? '').trim()

/** The answer's `result` as a flat map, whether it came as one or as a list of named values. */
export function appConfigResultMap(answer: unknown): Fields {
  const result = isFields(answer) ? answer.result : answer
  const pairs = isFields(result)
    ? Object.entries(result)
    : Array.isArray(result)
      ? result.map(namedValue)
      : []
  return Object.fromEntries(pairs.map(([name, value]) => [trimmed(name), value]).filter(([name]) => name))
}

function namedValue(element: unknown): [string, unknown] {
  if (!isFields(element)) return ['', undefined]
  const name = nameFields.map((field) => trimmed(element[field])).find((text) => text) ?? ''
  const field = valueFields.find((field) => field in element)
  return [name, field && element[field]]
}
