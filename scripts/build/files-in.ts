import { readdirSync } from 'node:fs'
import { join, relative } from 'node:path'

/** The files in a folder and below it, by their paths from there. */
export const filesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((file) => relative(folder, join(file.parentPath, file.name)))
