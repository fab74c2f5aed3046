/*
 * Measures the gateway's peak memory while it passes on films of growing size. This process plays
 * the server of the films; the gateway is forked with that server's address and a temporary
 * folder, and takes its orders over a WebSocket. Each film is read to its end before the peak is
 * taken, and the blocks on the disk are measured last.
 */
import { fork } from 'node:child_process'
import { once } from 'node:events'
import { mkdtemp, readFile, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { WebSocket } from 'ws'
import { Studio } from '../../studio/studio.ts'
import { report } from './frame/report.ts'

// A gateway in a process of its own passes on films of nothing but zeros.

const MiB = 1 << 20
const host = await new Studio().start()
host.get('/:megabytes.mp4', ({ params, headers, response }) => {
  // A range of bytes=0-1048575 gives 0 and 1048575. The last byte belongs to the range, so the
  // body needs the + 1 to come to 1 MiB.
  const [start = 0, last = 0] = headers.range!.match(/\d+/g)!.map(Number)
  const range = `bytes ${start}-${last}/${Number(params.megabytes) * MiB}`
  response.writeHead(206, { etag: '"zeros"', 'content-range': range }).end(Buffer.alloc(last - start + 1))
})
const temporary = await mkdtemp(join(tmpdir(), 'tidewell-bench-'))
const gateway = fork(join(import.meta.dirname, '../../gateway/main.ts'), {
  env: { PORT: '0', TIDEWELL_API: host.address, TMPDIR: temporary },
})

try {
  const [{ port }] = await once(gateway, 'message')
  const page = new WebSocket(`ws://127.0.0.1:${port}/video-cache`)
  await once(page, 'open')
  // Takes the next message for the answer without looking at its number, so each question has to
  // wait for the one before.
  const ask = async (question: object) => {
    page.send(JSON.stringify({ question: 1, ...question }))
    return JSON.parse(String((await once(page, 'message'))[0])).answer
  }

  for (const megabytes of [128, 1024, 2048]) {
    await ask({ order: 'acquire', source: 1, id: 'bench', url: `${host.address}/${megabytes}.mp4` })
    let received = 0
    for await (const chunk of (await fetch(await ask({ order: 'address', source: 1 }))).body!)
      received += chunk.length
    // VmHWM is the highest resident memory of the process so far, in kB. It doesn't fall between
    // films, so growth shows as a step.
    const peak = /VmHWM:\s*(\d+)/.exec(await readFile(`/proc/${gateway.pid}/status`, 'utf8'))![1]
    report(
      `the gateway's peak memory after a film of ${received / MiB} MiB`,
      `${Number(peak) >> 10} MiB`,
      'flat',
    )
  }
  report('… and its blocks on the disk', `${(await ask({ order: 'measure' })) / MiB} MiB`, '256 + 8 MiB')
} finally {
  gateway.kill()
  await host.stop()
  await rm(temporary, { recursive: true })
}
