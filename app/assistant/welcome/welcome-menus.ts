import { firstText, fieldText, isFields, type Fields } from '../../core/server/fields.ts'
import { QvHttp } from '../../core/server/http.ts'

export interface LumioChipItem {
  name: string
  /** A web address, or empty. */
  iconUrl: string
}

const batchSize = 3

export const LumioChipRepository = {
  fetchChips: async (cancelToken: AbortSignal) =>
    parseLumioChips(await QvHttp.get('/vrk-web/app-config/multidata/tree/1/ai_bt', { cancelToken })),
}

export const LumioSuggestRepository = {
  fetchQuestions: async (cancelToken: AbortSignal) =>
    parseLumioSuggestQuestions(
      await QvHttp.get('/vrk-web/app-config/multidata/tree/1/ai_qa', { cancelToken }),
    ),
}

/** The named leaves of a menu tree, each name once. */
export function parseLumioChips(answer: unknown): LumioChipItem[] {
  const chips = new Map<string, LumioChipItem>()
  for (const leaf of leavesOf(isFields(answer) && answer.menu)) {
    const name = firstText([leaf.sname, leaf.lname, leaf.label, leaf.value, leaf.name, leaf.verTitle])
    const icon = fieldText(leaf.iconUrl)
    if (name && !chips.has(name)) chips.set(name, { name, iconUrl: /^https?:\/\//i.test(icon) ? icon : '' })
  }
  return [...chips.values()]
}

const parseLumioSuggestQuestions = (answer: unknown) => parseLumioChips(answer).map(({ name }) => name)

function leavesOf(nodes: unknown): Fields[] {
  if (!Array.isArray(nodes)) return []
  return nodes
    .filter(isFields)
    .flatMap((node) =>
      Array.isArray(node.children) && node.children.length ? leavesOf(node.children) : [node],
    )
}

/** Three questions by chance, others than the previous ones as far as there are others. */
export function pickLumioSuggestBatch(questions: readonly string[], previous: readonly string[] = []) {
  const pool = shuffled([...new Set(questions.flatMap((question) => question.trim() || []))])
  if (pool.length <= batchSize) return pool
  const shown = new Set(previous.map((question) => question.trim()))
  return pool.toSorted((a, b) => Number(shown.has(a)) - Number(shown.has(b))).slice(0, batchSize)
}

const shuffled = (items: string[]) =>
  items
    .map((item) => ({ item, lot: Math.random() }))
    .toSorted((a, b) => a.lot - b.lot)
    .map(({ item }) => item)
