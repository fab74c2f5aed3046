export interface LaunchAnswer {
  ok: boolean
  code: string
  message: string
}

/** Starts another app of the phone. A web page has no leave to, so none is ever found. */
export async function launchPackage(packageName: string): Promise<LaunchAnswer> {
  return { ok: false, code: packageName ? 'no_activity' : 'empty_package', message: '' }
}
