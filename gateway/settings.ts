/** What whoever starts the gateway decides. */
export interface Settings {
  /** 0 takes any free port. */
  port: number
  /** The address of the API server. */
  api: string
  /** The address of the WebSocket server, where that isn't the API server. */
  socket?: string
  /** Hosts of the HTTPS servers that pass requests on to this gateway. With any, it runs behind a front. */
  fronts?: string[]
  /** Hosts that it downloads from behind a front; `*.example.org` stands for all below that name. */
  downloads?: string[]
}

/**
 * On the device the gateway serves one person and lends them what the device has. Behind a front it serves
 * every phone and every stranger, as one of many instances, and lends nothing of the machine it runs on.
 */
export type Place = 'device' | 'front'

export const placeOf = ({ fronts }: Settings): Place => (fronts?.length ? 'front' : 'device')

/** Throws, in words for the person at the terminal, rather than drop a part of a setting. */
export function readSettings(env: Record<string, string | undefined>): Settings {
  const port = Number(env.PORT || 8420)
  if (!Number.isInteger(port) || port < 0 || port > 65_535)
    throw new Error('PORT must be a number up to 65535.')

  function server(name: string, protocols: RegExp, example: string) {
    const address = URL.parse(env[name] ?? '')
    if (address && protocols.test(address.protocol) && address.href === `${address.origin}/`)
      return address.origin
    throw new Error(`${name} must be a server's address without a path, like ${example}.`)
  }

  function hosts(name: string, example: string) {
    return (env[name]?.match(/[^\s,]+/g) ?? []).map((host) => {
      const address = URL.parse(`https://${host}`)
      if (address && address.href === `${address.origin}/`) return address.host
      throw new Error(`${name} must be a list of hosts, like ${example}.`)
    })
  }

  return {
    port,
    api: server('TIDEWELL_API', /^https?:$/, 'http://127.0.0.1:8421'),
    socket: env.TIDEWELL_SOCKET
      ? server('TIDEWELL_SOCKET', /^(ws|http)s?:$/, 'wss://chat.example.org')
      : undefined,
    fronts: hosts('TIDEWELL_HOSTS', 'app.example.org,app.example.org:8443'),
    downloads: hosts('TIDEWELL_DOWNLOADS', 'pictures.example.org,*.cdn.example.org'),
  }
}
