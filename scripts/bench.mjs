/*
 * Installs packages, builds the app, then runs the benches with this command's arguments and ends
 * with their exit status.
 */
import { spawnSync } from 'node:child_process'
import { buildApp, installPackages, installSystemPackages, node, root } from './install.mjs'

installPackages()
installSystemPackages('chromium', 'ffmpeg', 'fonts-noto-cjk')
buildApp()
process.exit(
  spawnSync(node, ['scripts/bench/frame/run.ts', ...process.argv.slice(2)], { cwd: root, stdio: 'inherit' })
    .status ?? 1,
)
