import type { Plugin } from 'vite'

/** Leaves out what libraries bring and no phone uses: the service worker would fetch all of it. */
export function leanLibraries(): Plugin {
  return {
    name: 'lean-libraries',
    enforce: 'pre',
    transform(code, file) {
      // Each of the formulas' fonts comes in three formats.
      if (file.endsWith('/katex.min.css'))
        return code.replace(/,url\([^)]+\.(woff|ttf)\) format\("\w+"\)/g, '')
      // The highlighter's own choice of languages; the assistant names its few.
      if (file.endsWith('/lowlight/lib/common.js')) return 'export const grammars = {}'
      return undefined
    },
  }
}
