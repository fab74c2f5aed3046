import { availableParallelism } from 'node:os'
import { playwright } from '@vitest/browser-playwright'
import { defineConfig } from 'vitest/config'
import { createStudio } from './studio/features.ts'
import vite from './vite.config.ts'
import { executablePath } from './scripts/chromium.ts'

// The tests talk to a studio of their own.
const api = (await createStudio().start()).unref().address

/** Half the processor's cores: a browser takes more than one. */
const browsers = Math.ceil(availableParallelism() / 2)

/** What `tests/patience.ts` grants `vi.waitFor`. */
const patiently = { poll: { timeout: 8000 } }

export default defineConfig({
  test: {
    projects: [
      {
        test: {
          name: 'logic',
          sequence: { groupOrder: 0 },
          include: ['**/*.test.ts'],
          exclude: ['**/node_modules/**', 'dist/**', 'tests/**'],
          setupFiles: ['tests/patience.ts', 'tests/phone-in-node.ts'],
          testTimeout: 20_000,
          expect: patiently,
          provide: { api },
        },
      },
      {
        plugins: vite.plugins,
        publicDir: 'app/public',
        server: {
          proxy: { '/api': { target: api, changeOrigin: true, rewrite: (path) => path.replace('/api', '') } },
        },
        optimizeDeps: {
          include: [
            'react',
            'react-dom/client',
            'react/jsx-dev-runtime',
            'mobx',
            'mobx-react-lite',
            'react-dom',
            'hls.js',
            'dashjs',
            'dompurify',
            'react-markdown',
            'remark-gfm',
            'remark-math',
            'remark-cjk-friendly',
            'rehype-katex',
            'rehype-highlight',
          ],
        },
        test: {
          name: 'views',
          // Touches are timed: a browser that has to share its time feels them differently.
          sequence: { groupOrder: 1 },
          maxWorkers: Math.min(browsers, 3),
          include: ['app/**/*.test.tsx'],
          setupFiles: ['tests/patience.ts', 'tests/phone-in-browser.ts'],
          testTimeout: 30_000,
          expect: patiently,
          provide: { api },
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({
              launchOptions: { executablePath },
              contextOptions: { hasTouch: true, deviceScaleFactor: 2 },
            }),
            instances: [{ browser: 'chromium', viewport: { width: 375, height: 812 } }],
          },
        },
      },
      {
        test: {
          name: 'journeys',
          sequence: { groupOrder: 2 },
          // Each keeps a browser, a gateway and a studio busy.
          maxWorkers: browsers,
          include: ['tests/*.journey.ts'],
          setupFiles: ['tests/patience.ts'],
          testTimeout: 90_000,
          expect: patiently,
          hookTimeout: 60_000,
        },
      },
    ],
  },
})
