/*
 * Builds the service worker in a second, nested build once the app's files are on the disk, since
 * its list is drawn from the written index.html and the files' content. The list holds the entry
 * script, the paths that the page refers to, and the files with their sizes. It is compiled into
 * the worker in place of the name BUILD.
 */
import { createHash } from 'node:crypto'
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { build, type Plugin, type ResolvedConfig } from 'vite'
import type { Build, BuildFile } from '../../app/phone/worker/messages.ts'
import { filesIn } from './files-in.ts'

/** Builds the worker from `source` once the app is written, with the list of the app's files in it. */
export function serviceWorker(source: string): Plugin {
  let config: ResolvedConfig
  return {
    name: 'service-worker',
    apply: 'build',
    configResolved: (resolved) => void (config = resolved),
    async writeBundle(_, bundle) {
      const { outDir } = config.build
      const code = Object.keys(bundle).filter((name) => name !== 'index.html')
      const page = readFileSync(join(outDir, 'index.html'), 'utf8')
      const start = [...page.matchAll(/ (?:src|href)="(\/[^"]+)"/g)].map(([, path]) => path!)
      // The last script of the page under /code/ counts as the entry; a page without one makes the
      // build fail here.
      const list: Build = {
        entry: [...page.matchAll(/<script [^>]*src="(\/code\/[^"]+)"/g)].at(-1)![1]!,
        start,
        files: [...code, ...filesIn(config.publicDir)].map((name) => describe(outDir, name)),
      }
      // This build writes into the app's own folder, so emptying it would delete what was just
      // written.
      await build({
        configFile: false,
        publicDir: false,
        logLevel: 'warn',
        define: { BUILD: JSON.stringify(list) },
        build: {
          outDir,
          emptyOutDir: false,
          target: config.build.target,
          lib: { entry: source, formats: ['iife'], name: 'worker', fileName: () => 'service-worker.js' },
        },
      })
    },
  }
}

/**
 * A file outside code/ keeps its name when its content changes, so eight digits of its hash tell
 * one version from the next.
 */
function describe(folder: string, name: string): BuildFile {
  const content = readFileSync(join(folder, name))
  const path = encodeURI(`/${name}`)
  // The names of code files change with their content already.
  if (name.startsWith('code/')) return { path, size: content.length }
  return {
    path,
    size: content.length,
    revision: createHash('sha256').update(content).digest('hex').slice(0, 8),
  }
}
