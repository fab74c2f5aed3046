import type { IncomingMessage, ServerResponse } from 'node:http'

/** Where the app's own files come from: the build, or the development server. */
export interface AppFiles {
  /** Answers if there is such a file. */
  serve(request: IncomingMessage, response: ServerResponse): Promise<boolean>
  /** The HTML of the app's one page. */
  page(url: string): Promise<string>
  close(): Promise<void>
}
