import { fileURLToPath } from 'node:url'
import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'
import { earlierBuilds } from './scripts/build/earlier-builds.ts'
import { firstLoad } from './scripts/build/first-load.ts'
import { leanLibraries } from './scripts/build/lean-libraries.ts'
import { serviceWorker } from './scripts/build/service-worker.ts'

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url))

export default defineConfig({
  root: here('app'),
  plugins: [
    react(),
    leanLibraries(),
    firstLoad(),
    earlierBuilds(),
    serviceWorker(here('app/phone/worker/worker.ts')),
  ],
  // `assets/` belongs to the pictures, whose names servers may send.
  // The players for HLS and DASH streams are large, and load only where one plays.
  build: {
    outDir: here('dist/app'),
    assetsDir: 'code',
    target: 'chrome120',
    // Safari knows some styles only by their old names.
    cssTarget: ['chrome120', 'safari18'],
    chunkSizeWarningLimit: 1000,
  },
})
