/*
 * Wraps a Vite server, run as middleware on the given HTTP server, as a source of the app's files
 * and page. Vite is loaded only when the function is called.
 */
import { readFile } from 'node:fs/promises'
import type { Server } from 'node:http'
import { join } from 'node:path'
import type { AppFiles } from './app-files.ts'

/** The app from its sources, which reloads what a developer changes. */
export async function developedApp(server: Server): Promise<AppFiles> {
  const { createServer } = await import('vite')
  const vite = await createServer({
    configFile: join(import.meta.dirname, '../vite.config.ts'),
    appType: 'custom',
    server: { middlewareMode: true, hmr: { server } },
  })
  return {
    serve: (request, response) =>
      new Promise((done, fail) => {
        // Vite calls back only for what it leaves unanswered; otherwise the closing response
        // settles the promise. Whichever comes first counts.
        response.once('close', () => done(true))
        vite.middlewares(request, response, (error?: unknown) => (error ? fail(error) : done(false)))
      }),
    page: async (url) =>
      vite.transformIndexHtml(url, await readFile(join(vite.config.root, 'index.html'), 'utf8')),
    close: () => vite.close(),
  }
}
