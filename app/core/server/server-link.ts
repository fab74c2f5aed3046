import { QvNavigator } from '../navigator/navigator.ts'
import { QvToken } from './token.ts'

let signIn = async (): Promise<boolean> => false

export const isWebAddress = (link: string) => /^https?:\/\//i.test(link)

/** A link that came from a server: a web address, or the name of one of the app's pages. */
export const ServerLink = {
  /** The sign-in plugs in here how a guest becomes a user; it answers whether that happened. */
  onSignInNeeded(handler: () => Promise<boolean>) {
    signIn = handler
  },

  /** Settles when the opened page is closed. A name without a page opens nothing. */
  async open(link: string, title: string) {
    if (isWebAddress(link)) return QvNavigator.openWebView(title, link)
    if (['/', '/home'].includes(link)) return QvNavigator.home()
    if (!QvNavigator.has(link)) throw new Error(`No page is named ${link}`)
    const needsSignIn = QvNavigator.needsAccount(link) && !QvToken.getToken()
    if (!needsSignIn || (await signIn())) await QvNavigator.push(link)
  },
}
