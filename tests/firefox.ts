/*
 * Starts Firefox on an empty profile, reads from its error output where it listens, and leads it
 * over one WebSocket. Commands go out with an id, and the answer with the same id settles the
 * promise that `order` gave. The session has to come first; then the tree yields the context which
 * the viewport, `open` and `run` all name.
 */
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { createInterface } from 'node:readline'
import { onTestFinished } from 'vitest'
import { WebSocket } from 'ws'

interface Answer {
  id?: number
  result?: unknown
  message?: string
}

/**
 * The system's Firefox with a screen of a phone's size. Playwright wants one of its own make, so this one is led by the
 * protocol that it speaks itself, WebDriver BiDi.
 */
export async function startFirefox() {
  const profile = await mkdtemp(join(tmpdir(), 'tidewell-firefox-'))
  const options = ['--headless', '--no-remote', '--profile', profile, '--remote-debugging-port', '0']
  const firefox = spawn('firefox-esr', options, { stdio: ['ignore', 'ignore', 'pipe'] })
  const ended = once(firefox, 'exit')
  // Registered before the handshake, so a start that fails is cleaned up too. The profile is
  // removed after the exit because a living Firefox still writes to it.
  onTestFinished(async () => {
    firefox.kill()
    await ended
    await rm(profile, { recursive: true, maxRetries: 3 })
  })

  const address = await new Promise<string>((found) =>
    createInterface(firefox.stderr).on('line', (line) => {
      const [named] = /ws:\/\/\S+/.exec(line) ?? []
      if (named) found(named)
    }),
  )
  const socket = new WebSocket(`${address}/session`)
  await once(socket, 'open')
  const waiting = new Map<number | undefined, (answer: Answer) => void>()
  socket.on('message', (frame) => {
    const answer: Answer = JSON.parse(String(frame))
    waiting.get(answer.id)?.(answer)
  })
  const order = <Result>(method: string, params: object) =>
    new Promise<Result>((done, fail) => {
      // Entries stay in the map after their answer, so its size gives fresh ids: 1, 2, 3. Deleting
      // them would hand out an id twice.
      const id = waiting.size + 1
      waiting.set(id, ({ result, message }) => (result ? done(result as Result) : fail(new Error(message))))
      socket.send(JSON.stringify({ id, method, params }))
    })

  await order('session.new', { capabilities: {} })
  const { contexts } = await order<{ contexts: [{ context: string }] }>('browsingContext.getTree', {})
  const [{ context }] = contexts
  await order('browsingContext.setViewport', { context, viewport: { width: 375, height: 812 } })

  return {
    open: (url: string) => order('browsingContext.navigate', { context, url, wait: 'complete' }),

    /** Runs a function in the page, which may take and answer a text. */
    async run(work: (given: string) => unknown, given = '') {
      const { result, exceptionDetails } = await order<{
        result?: { value?: unknown }
        exceptionDetails?: { text: string }
      }>('script.callFunction', {
        functionDeclaration: String(work),
        arguments: [{ type: 'string', value: given }],
        target: { context },
        awaitPromise: true,
      })
      // A function that throws in the page still counts as a command that succeeded; the error
      // comes inside the result and is raised here.
      if (exceptionDetails) throw new Error(exceptionDetails.text)
      return result?.value
    },
  }
}
