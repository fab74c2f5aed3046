/** What the gateway wrote into the page under this name; nothing in tests, which run without one. */
export function toldByGateway(name: string) {
  if (typeof document === 'undefined') return undefined
  return document.querySelector<HTMLMetaElement>(`meta[name="tidewell-${name}"]`)?.content
}

/** Whether the gateway runs on this phone and lends what the device has, rather than behind the broadcaster's front. */
export const gatewayOnDevice = () => toldByGateway('place') === 'device'
