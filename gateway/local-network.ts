import { lookup, Resolver } from 'node:dns/promises'
import { readFile } from 'node:fs/promises'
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
  '::/96',
  '::ffff:0:0:0/96',
  '2002::/16',
  'fc00::/7',
  'fe80::/10',
  'ff00::/8',
]) {
  const [net = '', bits] = range.split('/')
  if (net.includes(':')) local.addSubnet(net, Number(bits), 'ipv6')
  else {
    local.addSubnet(net, Number(bits), 'ipv4')
    // Networks without IPv4 reach its addresses under this prefix.
    local.addSubnet(`64:ff9b::${net}`, 96 + Number(bits), 'ipv6')
  }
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
function publicOnly(addressesOf: (name: string) => Promise<string[]>): LookupFunction {
  return (name, { all }, done) => {
    const found = addressesOf(name).then((addresses) => {
      if (addresses.some(isLocalAddress)) throw new Error(`${name} leads into the local network`)
      return addresses.map((address) => ({ address, family: isIP(address) }))
    })
    found.then(
      (addresses) => (all ? done(null, addresses) : done(null, addresses[0]!.address, addresses[0]!.family)),
      (error) => done(error, []),
    )
  }
}

let last: Promise<unknown> = Promise.resolve()

/** Node looks up two names at a time: while one hangs, the other place is free for the API server's. */
export const publicLookup = publicOnly((name) => {
  const found = last.then(() => lookup(name, { all: true }))
  last = found.catch(() => {})
  return found.then((addresses) => addresses.map(({ address }) => address))
})

/** Behind a front, where strangers choose the names: none waits for another. */
export const publicLookupForAll = publicOnly(async (name) => {
  const own = await addressesInHostsFile(name)
  if (own.length) return own
  // A new one each time: after quick answers to other names it wouldn't wait for a slow one.
  const resolver = new Resolver({ timeout: 3000, tries: 2 })
  const answers = [resolver.resolve4(name), resolver.resolve6(name)].map((answer) => answer.catch(() => []))
  const addresses = (await Promise.all(answers)).flat()
  if (!addresses.length) throw new Error(`${name} has no address`)
  return addresses
})

/** A `Resolver` asks only name servers. */
async function addressesInHostsFile(name: string) {
  const lines = (await readFile('/etc/hosts', 'utf8').catch(() => '')).split('\n')
  return lines
    .map((line) => line.replace(/#.*/, '').trim().split(/\s+/))
    .flatMap(([address = '', ...names]) => (names.includes(name) ? address : []))
}
