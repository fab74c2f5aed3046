import { askWorker } from './service-worker.ts'

type Line = { saveData?: boolean; type?: string }

function isMetered() {
  const { connection } = navigator as { connection?: Line }
  return connection?.saveData === true || connection?.type === 'cellular'
}

const loadedPaths = () => performance.getEntriesByType('resource').map(({ name }) => new URL(name).pathname)

/** The copy of the app on the device, from which it starts without a network. */
export const KeptApp = {
  /** Keeps what this start has loaded so far; from then on the worker keeps whatever is used. */
  keepUsed: () => askWorker('keepUsed', loadedPaths()),

  /** Fetches the rest a few files at a time, each time when `mayGoOn` allows it. */
  async keepRest(mayGoOn: () => Promise<unknown>) {
    do await mayGoOn()
    while (await askWorker('keepMore', { metered: isMetered() }))
    await askWorker('dropEarlierBuilds', loadedPaths())
  },
}
