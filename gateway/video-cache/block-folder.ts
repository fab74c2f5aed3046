/*
 * Keeps each block as a file named by key and index, with the modification time as the time of
 * last use. `open` has to succeed first, as it alone makes the folder and checks who can reach it.
 * Reading renews the time, and writing now and then starts a trim, which deletes from the oldest
 * on until the budget is met. `clear` is the same pruning with a budget of nothing.
 */
import { randomUUID } from 'node:crypto'
import { lstat, mkdir, readdir, readFile, rename, rm, utimes, writeFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'

const diskBudget = 256 << 20
const day = 86_400_000

/** The blocks on the disk. When they grow too many, those go that were used longest ago. */
export class BlockFolder {
  #path: string
  #opened?: Promise<void>
  #trimming = false
  #written = 0

  /** `temporary` is made if it is missing; it must be this user's alone. */
  constructor(temporary: string) {
    this.#path = join(temporary, 'home-video-blocks-v1')
  }

  open() {
    // Callers at the same time share one attempt; a failed one is forgotten, so that the next call
    // tries again.
    return (this.#opened ??= this.#create().catch((error) => {
      this.#opened = undefined
      throw error
    }))
  }

  async #create() {
    await mkdir(dirname(this.#path), { recursive: true, mode: 0o700 })
    if (!(await this.#isPrivate())) throw new Error('Others can reach the temporary folder')
    await mkdir(this.#path, { recursive: true, mode: 0o700 })
    this.#trim()
  }

  /** Among everyone's temporary files, someone else may have laid a folder or a link under our name. */
  async #isPrivate() {
    // `lstat` doesn't follow links, so a link to a folder doesn't pass for one.
    const found = await lstat(dirname(this.#path)).catch(() => undefined)
    if (!found?.isDirectory()) return false
    return !process.getuid || (found.uid === process.getuid() && (found.mode & 0o077) === 0)
  }

  /** The block, if it is there and whole. */
  async read(key: string, index: number, size: number) {
    const file = this.#file(key, index)
    const bytes = await readFile(file).catch(() => undefined)
    // A block cut short counts as missing.
    if (bytes?.length !== size) return
    await utimes(file, new Date(), new Date()).catch(() => {})
    return bytes
  }

  /** A failure loses only the copy. */
  async write(key: string, index: number, bytes: Buffer) {
    const file = this.#file(key, index)
    // Renaming puts a finished file in place at once, so a reader never finds half a block under
    // the final name.
    const aside = `${file}${randomUUID()}.part`
    try {
      await writeFile(aside, bytes)
      await rename(aside, file)
      if (++this.#written % 8 === 0) this.#trim()
    } catch {
      await rm(aside, { force: true }).catch(() => {})
    }
  }

  async measure() {
    return sizeOf(await this.#list('.blk'))
  }

  clear() {
    return this.#prune(0)
  }

  #file(key: string, index: number) {
    return join(this.#path, `${key}_${index}.blk`)
  }

  async #trim() {
    if (this.#trimming) return
    this.#trimming = true
    await this.#prune(diskBudget).catch(() => {})
    this.#trimming = false
  }

  async #prune(budget: number) {
    // A `.part` this old was left by a write that broke off; a younger one may still be growing.
    for (const { path, used } of await this.#list('.part')) if (Date.now() - used > day) await remove(path)
    const blocks = await this.#list('.blk')
    let total = sizeOf(blocks)
    // What can't be removed stays in the total, so the next oldest goes in its place.
    for (const { path, size } of blocks.toSorted((a, b) => a.used - b.used))
      if (total > budget && (await remove(path))) total -= size
  }

  async #list(ending: string) {
    if (!(await this.#isPrivate())) return []
    const names = await readdir(this.#path).catch((error) =>
      error.code === 'ENOENT' ? [] : Promise.reject(error),
    )
    const files = names
      .filter((name) => name.endsWith(ending))
      .map(async (name) => {
        const path = join(this.#path, name)
        const found = await lstat(path).catch(() => undefined)
        return found?.isFile() ? [{ path, size: found.size, used: found.mtimeMs }] : []
      })
    return (await Promise.all(files)).flat()
  }
}

const sizeOf = (files: { size: number }[]) => files.reduce((total, { size }) => total + size, 0)

/**
 * Answers whether the file is gone; one that was already missing counts as removed.
 */
const remove = (path: string) =>
  rm(path, { force: true }).then(
    () => true,
    () => false,
  )
