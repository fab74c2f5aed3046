import { lookup } from 'node:dns'
import { BlockList, isIP, type LookupFunction } from 'node:net'

const local = new BlockList()
// 198.18.0.0/15 stays open: some people's network tools answer every public name from it.
for (const range of [
  '0.0.0.0/8',
  '10.0.0.0/8',
  '100.64.0.0/10',
  '127.0.0.0/8',
  '169.254.0.0/16',
  '172.16.0.0/12',
  '192.168.0.0/16',
  '224.0.0.0/3',
  '::/127',
  'fc00::/7',
  'fe80::/10',
  'ff00::/8',
]) {
  const [net = '', bits] = range.split('/')
  local.addSubnet(net, Number(bits), net.includes(':') ? 'ipv6' : 'ipv4')
}

/** Whether an IP address (not a name) is this device's own or lies in its local network. */
export function isLocalAddress(address: string) {
  const bare = address.replace(/^\[|\]$/g, '')
  return isIP(bare) > 0 && local.check(bare, isIP(bare) === 6 ? 'ipv6' : 'ipv4')
}

/**
 * The `lookup` of a connection that a page asked for: a name that leads into the local network fails.
 * Node doesn't look up a host that is an IP address already: ask `isLocalAddress` about that first.
 */
export const publicLookup: LookupFunction = (hostname, options, done) =>
  lookup(hostname, { ...options, all: true }, (error, addresses) => {
    if (error) return done(error, [])
    if (addresses.some(({ address }) => isLocalAddress(address)))
      return done(new Error(`${hostname} leads into the local network`), [])
    if (options.all) return done(null, addresses)
    done(null, addresses[0]!.address, addresses[0]!.family)
  })
