import { useEffectEvent, useLayoutEffect, useRef } from 'react'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { apiOrigin } from '../../phone/network.ts'
import { resolvedAddress } from './addresses.ts'
import baseRules from './base-rules.css?inline'
import { cleanHtml } from './clean-html.ts'
import css from './outside-html.module.css'

interface Props {
  html: string
  /** CSS between the base rules and the text's own; it may name `html`, `body` and `#content`. */
  rules?: string
  /** A tap on a picture that is no link to a web page. */
  onPicture?(picture: HTMLImageElement): void
}

const base = new CSSStyleSheet()
base.replaceSync(baseRules)

/**
 * HTML from outside in the page's flow: cleaned, with its own styles kept to itself, its links opening the web page.
 * It brings the cleaner along, so only pages that load on demand import it.
 */
export function OutsideHtml({ html, rules = '', onPicture }: Props) {
  const host = useRef<HTMLDivElement>(null)
  const tapPicture = useEffectEvent((picture: HTMLImageElement) => onPicture?.(picture))

  useLayoutEffect(() => {
    const root = host.current!.attachShadow({ mode: 'open' })
    root.adoptedStyleSheets = [base]
    root.addEventListener('load', ({ target }) => (target as Element).removeAttribute('data-waiting'), true)
    root.addEventListener('click', (event) => {
      const target = event.target as Element
      const link = target.closest('a, area')
      if (link) event.preventDefault()
      const address = link && addressOf(link)
      if (address) void QvNavigator.openWebView('', address)
      else if (target instanceof HTMLImageElement) tapPicture(target)
    })
    root.addEventListener('keydown', (event) => {
      const { key, target } = event as KeyboardEvent
      if (!(target instanceof HTMLImageElement) || !['Enter', ' '].includes(key)) return
      event.preventDefault()
      target.click()
    })
  }, [])

  useLayoutEffect(() => {
    const content = element('div', cleanHtml(html))
    content.id = 'content'
    // For the browser's back, which looks for frames and can't see into the shadow.
    host.current!.toggleAttribute('data-framed', !!content.querySelector('iframe'))
    host.current!.shadowRoot!.replaceChildren(
      element('style', rules),
      element('html', element('body', content)),
    )
  }, [html, rules])

  return (
    <div className={css.bounds}>
      <div ref={host} />
    </div>
  )
}

function element(name: string, content: Node | string) {
  const made = document.createElement(name)
  made.append(content)
  return made
}

/** The API server's own root is no page. */
function addressOf(link: Element) {
  const address = resolvedAddress(link.getAttribute('href') ?? link.getAttribute('xlink:href'))
  return address?.replace(/\/$/, '') === apiOrigin() ? undefined : address
}
