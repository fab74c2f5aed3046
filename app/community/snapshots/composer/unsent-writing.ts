import type { Layer } from '../../../core/navigator/layer.ts'

/** The open composers by their pages, for those who close pages without asking. */
export const composers = new WeakMap<Layer, { readonly dirty: boolean }>()
