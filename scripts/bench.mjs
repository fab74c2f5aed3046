import { spawnSync } from 'node:child_process'
import { buildApp, installPackages, installSystemPackages, node, root } from './install.mjs'

installPackages()
installSystemPackages('chromium', 'fonts-noto-cjk')
buildApp()
process.exit(spawnSync(node, ['scripts/bench/bench.ts'], { cwd: root, stdio: 'inherit' }).status ?? 1)
