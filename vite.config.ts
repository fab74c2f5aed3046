import { fileURLToPath } from 'node:url'
import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'
import { serviceWorker } from './scripts/build/service-worker.ts'

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url))

export default defineConfig({
  root: here('app'),
  plugins: [react(), serviceWorker(here('app/phone/worker/worker.ts'))],
  // `assets/` belongs to the pictures, whose names servers may send.
  // The players for HLS and DASH streams are large, and load only where one plays.
  build: {
    outDir: here('dist/app'),
    emptyOutDir: true,
    assetsDir: 'code',
    target: 'chrome120',
    chunkSizeWarningLimit: 1000,
    rolldownOptions: {
      output: {
        codeSplitting: {
          // The start comes in two files, however many pages share its modules; the libraries outlast a build.
          groups: [
            { name: 'libraries', tags: ['$initial'], test: /node_modules/ },
            { name: 'start', tags: ['$initial'] },
          ],
        },
      },
    },
  },
})
