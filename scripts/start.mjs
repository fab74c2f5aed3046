import { spawn } from 'node:child_process'
import { buildApp, installPackages, installSystemPackages, node, root } from './install.mjs'

const development = process.argv.includes('--dev')

// npm, when it is told to end, ends the shell between it and this program, but not this program.
const parent = process.ppid
if (process.env.npm_lifecycle_event) setInterval(() => process.ppid === parent || process.exit(), 500).unref()

installPackages()
installSystemPackages('ffmpeg', 'fonts-noto-color-emoji', 'libmpv2')
if (!development) buildApp()

const api = process.env.TIDEWELL_API || `http://127.0.0.1:${await run('studio/main.ts')}`
const flags = [development && '--dev', !process.env.TIDEWELL_API && '--studio'].filter(Boolean)
const port = await run('gateway/main.ts', { TIDEWELL_API: api }, flags)
console.log(`Tidewell is at http://127.0.0.1:${port}`)

/** Starts one of the programs and answers the port on which it listens; when it ends, all end. */
function run(program, env = {}, args = []) {
  const child = spawn(node, [program, ...args], {
    cwd: root,
    env: { ...process.env, ...env },
    stdio: ['ignore', 'inherit', 'inherit', 'ipc'],
  })
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => child.kill(signal))
  child.on('exit', (code) => process.exit(code ?? 0))
  return new Promise((ready) => child.once('message', (message) => ready(message.port)))
}
