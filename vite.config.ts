import { fileURLToPath } from 'node:url'
import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url))

export default defineConfig({
  root: here('app'),
  plugins: [react()],
  // `assets/` belongs to the pictures, whose names servers may send.
  // The player for HLS streams is large, and loads only where one plays.
  build: {
    outDir: here('dist/app'),
    emptyOutDir: true,
    assetsDir: 'code',
    target: 'chrome120',
    chunkSizeWarningLimit: 700,
  },
})
