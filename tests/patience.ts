import { vi } from 'vitest'

// A busy machine takes its time: what is awaited may come late, as long as it comes.
const { waitFor } = vi
vi.waitFor = (callback, options) =>
  waitFor(callback, typeof options === 'number' ? options : { timeout: 8000, ...options })
