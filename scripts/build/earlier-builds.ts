/*
 * Prunes the output folder after a build instead of emptying it before. A record beside the folder
 * lists the files of the latest builds, newest first; a file that neither they nor the public
 * folder name is deleted.
 */
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin, ResolvedConfig } from 'vite'
import { filesIn } from './files-in.ts'

const generations = 3

/** Leaves the code of the last few builds in the folder: a page that is still open loads its own build's. */
export function earlierBuilds(): Plugin {
  let config: ResolvedConfig
  return {
    name: 'earlier-builds',
    apply: 'build',
    config: () => ({ build: { emptyOutDir: false } }),
    configResolved: (resolved) => void (config = resolved),
    writeBundle(_, bundle) {
      const { outDir } = config.build
      const record = `${outDir}.builds.json`
      const own = Object.keys(bundle).toSorted()
      const earlier: string[][] = existsSync(record) ? JSON.parse(readFileSync(record, 'utf8')) : []
      // A build with the same file names as an earlier one takes its place instead of a second
      // one: after A, B, C, building B again gives B, A, C.
      const builds = [own, ...earlier.filter((files) => files.join() !== own.join())].slice(0, generations)
      writeFileSync(record, JSON.stringify(builds))
      const needed = new Set([...builds.flat(), ...filesIn(config.publicDir)])
      for (const name of filesIn(outDir)) if (!needed.has(name)) rmSync(join(outDir, name))
    },
  }
}
