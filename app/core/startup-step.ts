export class TookTooLong extends Error {}

/** Settles like the work, or fails when the time is over; the work goes on by itself. */
export function withLimit<T>(work: Promise<T>, limit: number): Promise<T> {
  let timer: ReturnType<typeof setTimeout>
  const over = new Promise<never>((_, fail) => {
    timer = setTimeout(() => fail(new TookTooLong(`took longer than ${limit} ms`)), limit)
  })
  return Promise.race([work, over]).finally(() => clearTimeout(timer))
}

/** Runs one step of the start-up. A step that fails or takes too long is told, and the start goes on. */
export async function runStartupStep(label: string, operation: () => unknown, limit = 2000) {
  try {
    await withLimit(Promise.try(operation), limit)
  } catch (error) {
    console.error(`Startup step "${label}" failed: ${error}`, error)
  }
}

const pause = (ms: number) => new Promise((done) => setTimeout(done, ms))

/** Tries three times to open the storage; the app also runs without it. */
export async function initLocalStorage(open: () => Promise<boolean>) {
  for (let attempt = 1; attempt <= 3; attempt++) {
    try {
      if (await withLimit(open(), 8000)) return
    } catch (error) {
      console.error(`Startup step "local storage" attempt ${attempt} failed: ${error}`, error)
    }
    if (attempt < 3) await pause(400)
  }
  console.error('Startup step "local storage" failed after 3 attempts')
}
