import bash from 'highlight.js/lib/languages/bash'
import css from 'highlight.js/lib/languages/css'
import java from 'highlight.js/lib/languages/java'
import javascript from 'highlight.js/lib/languages/javascript'
import json from 'highlight.js/lib/languages/json'
import python from 'highlight.js/lib/languages/python'
import sql from 'highlight.js/lib/languages/sql'
import typescript from 'highlight.js/lib/languages/typescript'
import xml from 'highlight.js/lib/languages/xml'
import rehypeHighlight from 'rehype-highlight'

/** Made once: it compiles each language at its first use. */
const highlight = rehypeHighlight({
  languages: { bash, css, java, javascript, json, python, sql, typescript, xml },
})

export const plugin = () => highlight
