/**
 * Code that loads on its first use, for what must work again once the network does: a browser remembers that a
 * module didn't come and never asks for that address again, so a further try takes an address of its own.
 */
export function lateCode<Module>(load: () => Promise<Module>): () => Promise<Module> {
  let loading: Promise<Module> | undefined
  let tries = 0

  const loadAgain = (error: unknown): Promise<Module> => {
    const address = /https?:\/\/[^\s#]+/.exec(String(error))?.[0]
    if (!address) throw error
    return import(/* @vite-ignore */ `${address}#${++tries}`)
  }
  return () =>
    (loading ??= load()
      .catch(loadAgain)
      .catch((error) => {
        loading = undefined
        throw error
      }))
}
