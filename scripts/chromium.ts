import { spawnSync } from 'node:child_process'

/** Where the system's browser is: set by CHROMIUM, else found on the PATH. */
export const executablePath =
  process.env.CHROMIUM ?? spawnSync('which', ['chromium'], { encoding: 'utf8' }).stdout.trim()
