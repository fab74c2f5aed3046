import { brotliCompressSync, constants } from 'node:zlib'
import type { Plugin, Rolldown } from 'vite'

/** Kilobytes of compressed script before the home page is usable. */
export const firstLoadBudget = 190

/** What every start asks for once it runs. On a slow phone each file of its own would cost more than its code. */
const secondWave = [
  'home/news/home-news-page.tsx',
  'content/share/social-bootstraps.ts',
  'personal/notifications/push-service.ts',
  'notices/update/update-coordinator.ts',
  'notices/taps/launch-router.ts',
  'phone/temporary-files.ts',
]

/**
 * What every start loads comes in three files, however many pages share its modules; everything else is left
 * to the pages that use it. A group gets only what the ones before it have left.
 */
const groups: Rolldown.CodeSplittingGroup[] = [
  // These outlast a build in the phone's cache.
  { name: 'libraries', tags: ['$initial'], test: /node_modules/ },
  { name: 'start', tags: ['$initial'] },
  // With all that they import. It comes while the launch screen stands.
  { name: 'hot-page', test: (path) => secondWave.some((file) => path.endsWith(`/app/${file}`)) },
]

/**
 * What many pages share comes in one file a floor, the lowest first. Left to the bundler, an article would need
 * forty small ones, and each costs a slow phone as much as thirty kilobytes of code.
 */
const sharedGroups = Object.entries({
  kit: /\/app\/(phone|core|ui)\//,
  // Whoever only opens a page of the community needs nothing else of it.
  content: /\/app\/(personal\/|content\/|community\/(circles|tips)\/open-)/,
  media: /\/app\/media\//,
  watch: /\/app\/watch\//,
  community: /\/app\/community\//,
}).map(([name, test]) => ({ name, test, minShareCount: 5 }))

/** The bundler makes the start's group the entry where it can, and names it after the page then. */
const isFirstLoad = (chunk: Rolldown.OutputChunk) =>
  chunk.isEntry || groups.some(({ name }) => name === chunk.name)

/** As a file's first line, it has the browser compile the whole while it arrives, beside the page's own thread. */
const compileAhead = '//# allFunctionsCalledOnLoad\n'

/** Groups the code of the first load, and tells who is to blame when that outgrows its budget. */
export const firstLoad = (): Plugin => ({
  name: 'first-load',
  apply: 'build',
  config: () => ({
    build: { rolldownOptions: { output: { codeSplitting: { groups: [...groups, ...sharedGroups] } } } },
  }),
  // Styles that the browser waits for would hold up the launch screen, for ever if they don't come.
  transformIndexHtml: {
    order: 'post',
    handler: (html) => html.replace('<link rel="stylesheet"', '<link rel="preload" as="style"'),
  },
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      const chunks = Object.values(bundle)
        .filter((file) => file.type === 'chunk')
        .filter(isFirstLoad)
      for (const chunk of chunks) chunk.code = compileAhead + chunk.code
      const size = Math.round(chunks.reduce((sum, { code }) => sum + compressedSize(code), 0) / 1024)
      if (size > firstLoadBudget)
        this.warn(
          `The start loads ${size} KB of script, over its ${firstLoadBudget} KB. Uncompressed: ${shares(chunks)}`,
        )
    },
  },
})

/** As the gateway sends it. */
export const compressedSize = (code: string) =>
  brotliCompressSync(code, { params: { [constants.BROTLI_PARAM_QUALITY]: 6 } }).length

/** The floors and libraries in the chunks, the largest first. */
function shares(chunks: Rolldown.OutputChunk[]) {
  const sizes = new Map<string, number>()
  for (const [path, { renderedLength }] of chunks.flatMap(({ modules }) => Object.entries(modules))) {
    const owner = path.match(/.*\/(?:node_modules|app)\/([^/]+)/)?.[1] ?? 'other'
    sizes.set(owner, (sizes.get(owner) ?? 0) + renderedLength)
  }
  const largest = [...sizes].toSorted(([, a], [, b]) => b - a)
  return largest.map(([owner, size]) => `${owner} ${Math.round(size / 1024)} KB`).join(', ')
}
