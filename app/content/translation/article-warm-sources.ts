type Provider = () => Iterable<string>

const providers = new Set<Provider>()

/** Where open pages say which texts they have loaded. */
export const ArticleWarmSources = {
  register: (provider: Provider) => void providers.add(provider),
  unregister: (provider: Provider) => void providers.delete(provider),
}
