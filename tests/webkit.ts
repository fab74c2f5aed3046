import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { createServer, type AddressInfo } from 'node:net'
import { onTestFinished, vi } from 'vitest'

/** Debian's WebKit on a screen that nobody sees, led by its WebDriver. It has a mouse and no finger. */
export async function startWebKit() {
  const screen = spawn('Xvfb', ['-displayfd', '3'], { stdio: ['ignore', 'ignore', 'ignore', 'pipe'] })
  const screenEnded = once(screen, 'exit')
  // The browser ends with its screen, even where the driver no longer answers.
  onTestFinished(async () => {
    screen.kill()
    await screenEnded
  })
  const [display] = await once(screen.stdio[3]!, 'data')

  const port = await freePort()
  const driver = spawn('WebKitWebDriver', [`--port=${port}`], {
    // Root, and whoever is in a container, may not build its sandbox.
    env: { ...process.env, DISPLAY: `:${display}`.trim(), WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1' },
    stdio: 'ignore',
  })
  onTestFinished(() => void driver.kill())

  async function ask(path: string, body?: object) {
    const order = body && { method: 'POST', body: JSON.stringify(body) }
    const answer = await fetch(`http://127.0.0.1:${port}/${path}`, order)
    const { value } = (await answer.json()) as { value: any }
    if (!answer.ok) throw new Error(value.message)
    return value
  }
  await vi.waitFor(() => ask('status'))
  const session = `session/${(await ask('session', { capabilities: {} })).sessionId}`
  // No narrower window holds the browser's own buttons.
  await ask(`${session}/window/rect`, { width: 447, height: 880 })

  const act = (type: string, ...actions: object[]) =>
    ask(`${session}/actions`, { actions: [{ type, id: type, actions }] })
  let turned = 0
  return {
    open: (url: string) => ask(`${session}/url`, { url }),
    run: (work: (given: string) => unknown, given = ''): Promise<unknown> =>
      ask(`${session}/execute/sync`, { script: `return (${work})(...arguments)`, args: [given] }),

    /** Turns the wheel: the driver passes on by how much its sum has grown. */
    scroll(way: number) {
      turned += way
      return act('wheel', { type: 'scroll', x: 220, y: 750, deltaX: 0, deltaY: turned })
    },

    swipe: () =>
      act(
        'pointer',
        { type: 'pointerMove', x: 320, y: 750 },
        { type: 'pointerDown', button: 0 },
        { type: 'pointerMove', x: 60, y: 750 },
        { type: 'pointerUp', button: 0 },
      ),
  }
}

async function freePort() {
  const server = createServer().listen(0, '127.0.0.1')
  await once(server, 'listening')
  const { port } = server.address() as AddressInfo
  server.close()
  return port
}
