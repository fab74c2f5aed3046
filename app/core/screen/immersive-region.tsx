import { observer } from 'mobx-react-lite'
import { createContext, useContext, useEffect, type ReactNode } from 'react'
import { setSystemBars, type Brightness } from '../../phone/system-ui.ts'
import { painted } from '../../phone/waiting.ts'
import { useLayer } from '../navigator/navigator-view.tsx'
import { QvNavigator } from '../navigator/navigator.ts'

const Depth = createContext(0)

let regions: { brightness: Brightness; depth: number }[] = []

/** Recolouring the bars would hold up the first frame of the page that asks for it. */
async function apply() {
  await painted()
  const innermost = regions.toSorted((a, b) => a.depth - b.depth).at(-1)
  setSystemBars(innermost?.brightness ?? 'light')
}

/**
 * Declares how bright the content under the system bars is while its page is on top. The innermost one
 * counts; a page without any is light.
 */
export const ImmersiveAnnotatedRegion = observer(function ImmersiveAnnotatedRegion(props: {
  brightness: Brightness
  children: ReactNode
}) {
  const { brightness, children } = props
  const layer = useLayer()
  const depth = useContext(Depth) + 1
  const shown = QvNavigator.pages.at(-1) === layer
  useEffect(() => {
    if (!shown) return
    const region = { brightness, depth }
    regions.push(region)
    void apply()
    return () => {
      regions = regions.filter((other) => other !== region)
      void apply()
    }
  }, [shown, brightness, depth])
  return <Depth value={depth}>{children}</Depth>
})
