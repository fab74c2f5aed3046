import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { browser, closePhones } from './phone.ts'
import { printReport } from './report.ts'

// Runs the files of `scripts/bench/` one after the other: all of them, or those that are named.

const folder = join(import.meta.dirname, '..')
const all = readdirSync(folder).flatMap((file) => file.match(/^(.+)\.ts$/)?.[1] ?? [])
const named = process.argv.slice(2)

for (const name of named.length ? named : all) {
  console.log(`\n${name}`)
  try {
    if (!all.includes(name)) throw new Error(`There are only: ${all.join(', ')}`)
    await import(join(folder, `${name}.ts`))
  } catch (error) {
    console.error(error)
    process.exitCode = 1
  }
  printReport()
  await closePhones()
}
await browser.close()
