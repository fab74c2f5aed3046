import { askStudio, besideStudio } from './studio.ts'
import { pause } from './waiting.ts'

export interface PushSetup {
  appKey: string
  channel: string
  production: boolean
  debug: boolean
  /** The user has agreed to the privacy terms. */
  authorised: boolean
}

export interface PushMessage {
  title: string
  content: string
  /** The user tapped it. */
  opened?: boolean
}

export interface PushHandlers {
  onConnected(event: { result: boolean }): void
  onReceived(message: PushMessage): void
  onOpened(message: PushMessage): void
}

let service: { handlers: PushHandlers; device: Promise<string> } | undefined
let registrationId = ''

/**
 * The push service. The API server takes no subscription of a browser, so nothing is subscribed to and the user is
 * asked for nothing; the studio plays the service, and beside any other server it stays silent.
 */
export const Push = {
  /** The registration id comes later, with the connection. */
  setup(values: PushSetup, handlers: PushHandlers) {
    if (!besideStudio()) return
    const registered = askStudio<{ id: string; idAfter: number }>('push/setup', values)
    service = {
      handlers,
      device: registered.then(
        ({ id }) => id,
        () => '',
      ),
    }
    registered.then(
      async ({ id, idAfter }) => {
        await pause(idAfter)
        registrationId = id
        handlers.onConnected({ result: true })
      },
      () => handlers.onConnected({ result: false }),
    )
  },

  /** Empty until the service has given one. */
  get registrationId() {
    return registrationId
  },

  /** Resumes or stops the delivery. */
  async receive(receiving: boolean) {
    if (!service) return
    const { handlers, device } = service
    const told = { id: await device, receiving }
    const { message } = await askStudio<{ message?: PushMessage }>('push/delivery', told)
    if (message) handlers.onReceived(message)
    if (message?.opened) handlers.onOpened(message)
  },
}
