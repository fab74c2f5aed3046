import { execFile, spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync } from 'node:fs'
import { mkdir, mkdtemp, rename, rm } from 'node:fs/promises'
import { join } from 'node:path'
import { promisify } from 'node:util'

const shelf = join(import.meta.dirname, '../../.cache/films')
const atWork = new Map<string, Promise<string>>()
let installed: boolean | undefined

export const hasFfmpeg = () => (installed ??= spawnSync('ffmpeg', ['-version']).status === 0)

/** Runs ffmpeg in the folder. A text is split at its spaces; what stands in a list stays whole. */
export async function ffmpeg(folder: string, ...parts: (string | string[])[]) {
  const args = parts.flatMap((part) => (typeof part === 'string' ? part.split(' ') : part))
  await promisify(execFile)('ffmpeg', ['-nostdin', '-v', 'error', '-y', ...args], { cwd: folder })
}

/**
 * The folder with what `make` makes from these ingredients: made once and kept, until they or `make` change.
 * It appears whole or not at all, so that several studios can share the shelf.
 */
export function made(ingredients: unknown[], make: (folder: string) => Promise<unknown>): Promise<string> {
  const recipe = `${JSON.stringify(ingredients)} ${make}`
  const folder = join(shelf, createHash('sha256').update(recipe).digest('hex').slice(0, 20))
  if (existsSync(folder)) return Promise.resolve(folder)
  const work = atWork.get(folder) ?? makeAside(folder, make).finally(() => atWork.delete(folder))
  atWork.set(folder, work)
  return work
}

async function makeAside(folder: string, make: (folder: string) => Promise<unknown>) {
  await mkdir(shelf, { recursive: true })
  const aside = await mkdtemp(`${folder}-`)
  try {
    await make(aside)
    await rename(aside, folder)
  } catch (error) {
    // Unless another studio was quicker.
    if (!existsSync(folder)) throw error
  } finally {
    await rm(aside, { recursive: true, force: true })
  }
  return folder
}
