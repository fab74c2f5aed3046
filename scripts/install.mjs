// Plain JavaScript for whatever Node the machine has: it runs before anything is installed.
import { execFileSync, spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, readdirSync, statSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'

export const root = fileURLToPath(new URL('..', import.meta.url))
/**
 * The Node that is installed as a package, not the one that runs this script. It is there only
 * after installPackages.
 */
export const node = join(root, 'node_modules/node/bin', process.platform === 'win32' ? 'node.exe' : 'node')
export const command = (name) => join(root, 'node_modules', name)

const hash = (text) => createHash('sha256').update(text).digest('hex')

/**
 * A stamp file holds the value that described some work when it was last done. A missing file
 * counts as a different value.
 */
function stampIs(file, value) {
  return existsSync(file) && readFileSync(file, 'utf8') === value
}

function writeStamp(file, value) {
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, value)
}

/** Whether the packages that are there are those that the lock file names. */
function packagesAreCurrent() {
  const packages = (file) => JSON.parse(readFileSync(join(root, file), 'utf8')).packages
  // npm's own record of what it put into node_modules, in the same form as the lock file.
  const installed = join(root, 'node_modules/.package-lock.json')
  if (!existsSync(installed) || !existsSync(node)) return false
  const there = packages('node_modules/.package-lock.json')
  // Optional ones are for other kinds of machines.
  const wanted = Object.entries(packages('package-lock.json')).filter(
    ([path, { optional }]) => path && !optional,
  )
  // A package that isn't there gives undefined, which differs from its wanted version, so a single
  // gap is enough for a new installation.
  return wanted.every(([path, { version }]) => there[path]?.version === version)
}

export function installPackages() {
  if (packagesAreCurrent()) return
  console.log('Installing packages …')
  // npm ci removes node_modules and installs what the lock file says. A failure throws, so nothing
  // after it runs.
  execFileSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], { cwd: root, stdio: 'inherit' })
}

/**
 * A program that doesn't exist makes spawnSync return a status of null instead of throwing, so the
 * checks below simply come out false.
 */
const found = (...args) => spawnSync(args[0], args.slice(1), { encoding: 'utf8' })

/**
 * The keys are the names that apt-get is given. `present` asks the machine itself, so a package
 * installed some other way counts too; `without` ends the line that is printed when it is still
 * missing.
 */
const systemPackages = {
  libmpv2: {
    present: () => /libmpv\.so\.2/.test(found('/sbin/ldconfig', '-p').stdout ?? ''),
    without: "the radio plays through the browser's own audio",
  },
  ffmpeg: {
    present: () => found('ffmpeg', '-version').status === 0,
    without: "the studio's films are all one test card",
  },
  chromium: {
    present: () => found('chromium', '--version').status === 0,
    without: 'the tests that need a browser cannot run',
  },
  'firefox-esr': {
    present: () => found('firefox-esr', '--version').status === 0,
    without: 'no test looks at the app in Firefox',
  },
  'webkit2gtk-driver': {
    present: () => found('WebKitWebDriver', '--help').status === 0,
    without: 'no test looks at the app in WebKit',
  },
  xvfb: {
    present: () => found('Xvfb', '-help').status === 0,
    without: 'no test looks at the app in WebKit',
  },
  'fonts-noto-color-emoji': {
    // Other systems than Debian's kin have them, and no such program.
    present: () => /emoji|^$/i.test(found('fc-list').stdout ?? ''),
    without: 'some emoji may show as boxes in a browser of this machine',
  },
  'fonts-noto-cjk': {
    present: () => /CJK/i.test(found('fc-list', ':lang=zh').stdout ?? ''),
    without: 'Chinese texts may show as boxes',
  },
}

/** Installs what is missing of the system; where that can't be done, says so in a line and goes on. */
export function installSystemPackages(...names) {
  // A function, because it is asked again after the installation: only what is still missing then
  // gets a line.
  const missing = () => names.filter((name) => !systemPackages[name].present())
  const wanted = missing()
  if (!wanted.length) return
  const stamp = join(root, '.cache/system-packages')
  // Day and missing names together make the stamp, so the same list is tried once a day, while a
  // different list is tried at once.
  const today = `${new Date().toDateString()} ${wanted}`
  if (!stampIs(stamp, today) && found('apt-get', '--version').status === 0) {
    console.log(`Installing ${wanted.join(', ')} …`)
    // With -n, sudo fails where it would ask for a password, so no prompt holds up the start.
    const asRoot = process.getuid?.() === 0 ? [] : ['sudo', '-n']
    const apt = (...args) =>
      found(...asRoot, 'env', 'DEBIAN_FRONTEND=noninteractive', 'apt-get', '-qq', ...args).status === 0
    // The lists may be too old to find anything, or still fresh enough.
    if (!apt('install', '-y', '--no-install-recommends', ...wanted)) {
      apt('update')
      apt('install', '-y', '--no-install-recommends', ...wanted)
    }
    // Written after a failed attempt as well, or every start of the day would go through apt
    // again.
    writeStamp(stamp, today)
  }
  for (const name of missing()) console.log(`${name} is missing: ${systemPackages[name].without}.`)
}

/** Builds the app when something that goes into it has changed. */
export function buildApp() {
  const sources = ['app', 'package.json', 'package-lock.json', 'vite.config.ts', 'scripts/build'].flatMap(
    filesBelow,
  )
  // Path, time and size stand in for the content: adding, removing or saving a file changes the
  // hash, and so does touching it without a change.
  const wanted = hash(
    sources.map((file) => `${file} ${statSync(file).mtimeMs} ${statSync(file).size}`).join('\n'),
  )
  const stamp = join(root, 'dist/.built')
  if (stampIs(stamp, wanted)) return
  console.log('Building …')
  execFileSync(node, [command('vite/bin/vite.js'), 'build', '--logLevel', 'warn'], {
    cwd: root,
    stdio: 'inherit',
  })
  // A failed build throws above and leaves the old stamp, so the next call builds again.
  writeStamp(stamp, wanted)
}

/**
 * Takes a path from the root but answers full ones, so the recursion passes on `path` and not
 * `full`.
 */
function filesBelow(path) {
  const full = join(root, path)
  if (!statSync(full).isDirectory()) return [full]
  return readdirSync(full).flatMap((name) => filesBelow(join(path, name)))
}
