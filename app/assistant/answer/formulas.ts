import 'katex/dist/katex.min.css'
import rehypeKatex from 'rehype-katex'

/** A formula that is unfinished or wrong shows as its source, quietly. */
export const plugin = () => rehypeKatex({ errorColor: '#5c6b7a', strict: false, maxSize: 20 })
