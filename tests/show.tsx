import { flushSync } from 'react-dom'
import { createRoot, type Root } from 'react-dom/client'
import type { ComponentType, ReactNode } from 'react'
import { onTestFinished } from 'vitest'
import { QvApp } from '../app/core/screen/app.tsx'
import { QvNavigator } from '../app/core/navigator/navigator.ts'
import type { Route } from '../app/core/navigator/route.ts'

/** Real also where a test fakes the time. */
const { setTimeout } = globalThis

/** Runs the app's shell with these pages; the first one opens. */
export async function showApp(routes: Route[]) {
  const box = document.body.appendChild(document.createElement('div'))
  QvNavigator.start(routes, routes[0]?.name)
  const root: Root = createRoot(box)
  flushSync(() => root.render(<QvApp />))
  onTestFinished(() => {
    root.unmount()
    box.remove()
  })
  await nextFrame()
  return box
}

/** Shows one view as the only page of the app. */
export const show = (view: ReactNode) => showApp([{ name: '/', page: (() => view) as ComponentType }])

export const nextFrame = () => new Promise<void>((done) => requestAnimationFrame(() => setTimeout(done)))
