import { lazyView, type Load, type Waiting } from '../../core/navigator/lazy-view.tsx'
import { HomeContentStatus } from '../status/content-status.tsx'
import { Page } from './page.tsx'

/** A page, by its module and its name there, whose code is loaded when it is first opened. */
export const lazyPage = <Name extends string, Props extends object>(load: Load<Name, Props>, name: Name) =>
  lazyView(load, name, PageWaiting)

const PageWaiting = ({ failed, retry }: Waiting) => (
  <Page>
    <HomeContentStatus kind={failed ? 'networkFailed' : 'loading'} onRetry={retry} />
  </Page>
)
