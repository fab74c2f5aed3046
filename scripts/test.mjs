/*
 * Prepares the machine, then runs the type check, the linter, the format check and the tests. A
 * check that fails doesn't keep the next from running, but any failure makes the exit code 1.
 * Arguments of the command line go on to the test runner.
 */
import { spawnSync } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { buildApp, command, installPackages, installSystemPackages, node, root } from './install.mjs'

installPackages()
installSystemPackages(
  'chromium',
  'ffmpeg',
  'firefox-esr',
  'fonts-noto-cjk',
  'libmpv2',
  'webkit2gtk-driver',
  'xvfb',
)

const run = (title, ...args) => {
  console.log(`\n${title}`)
  return spawnSync(node, args, { cwd: root, stdio: 'inherit' }).status === 0
}

const report = join(root, '.cache/tests.json')
const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${report}`]
const selected = process.argv.slice(2)

const checks = [
  run('Types', command('typescript/bin/tsc')),
  run('Lint', command('oxlint/bin/oxlint')),
  run('Format', command('oxfmt/bin/oxfmt'), '--check'),
]
// A failed build throws, so the tests don't run on it.
buildApp()
checks.push(run('Tests', command('vitest/vitest.mjs'), 'run', ...reporters, ...selected))

const { numPassedTests, numFailedTests, numPendingTests } = JSON.parse(readFileSync(report, 'utf8'))
console.log(`\n${numPassedTests} passed, ${numFailedTests} failed, ${numPendingTests} skipped`)
process.exit(checks.every(Boolean) ? 0 : 1)
