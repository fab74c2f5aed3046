import { playwright } from '@vitest/browser-playwright'
import { defineConfig } from 'vitest/config'
import { createStudio } from './studio/features.ts'
import vite from './vite.config.ts'

// The tests talk to a studio of their own.
const api = (await createStudio().start()).unref().address

export default defineConfig({
  test: {
    projects: [
      {
        test: {
          name: 'logic',
          include: ['**/*.test.ts'],
          exclude: ['**/node_modules/**', 'dist/**', 'tests/**'],
          setupFiles: ['tests/phone-in-node.ts'],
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
          include: ['react', 'react-dom/client', 'react/jsx-dev-runtime', 'mobx', 'mobx-react-lite'],
        },
        test: {
          name: 'views',
          include: ['app/**/*.test.tsx'],
          setupFiles: ['tests/phone-in-browser.ts'],
          provide: { api },
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({
              launchOptions: { executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' },
              contextOptions: { hasTouch: true, deviceScaleFactor: 2 },
            }),
            instances: [{ browser: 'chromium', viewport: { width: 375, height: 812 } }],
          },
        },
      },
      {
        test: { name: 'journeys', include: ['tests/*.journey.ts'], testTimeout: 60_000, hookTimeout: 60_000 },
      },
    ],
  },
})
