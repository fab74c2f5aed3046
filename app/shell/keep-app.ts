import { when } from 'mobx'
import { LaunchController } from '../core/launch/launch-controller.ts'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { Registry } from '../core/registry.ts'
import { KeptApp } from '../phone/kept-app.ts'
import { renewWorker } from '../phone/service-worker.ts'
import { pause } from '../phone/waiting.ts'

/** So long after the last touch the home page counts as resting. */
const calm = 3000
let lastTouch = 0

/** Puts the app on the device: what the start needs at once, the bulk only while the home page rests. */
export async function keepAppOnDevice() {
  if (!(await renewWorker())) return
  await KeptApp.keepUsed()
  await when(() => Registry.find(LaunchController)?.launchDone ?? true)
  await KeptApp.keepUsed()

  const noteTouch = () => (lastTouch = performance.now())
  const done = new AbortController()
  for (const type of ['pointerdown', 'keydown', 'wheel'])
    addEventListener(type, noteTouch, { capture: true, passive: true, signal: done.signal })
  noteTouch()
  await KeptApp.keepRest(homeRests)
  done.abort()
}

async function homeRests() {
  const atHome = () => QvNavigator.mainTabIndex === 0 && QvNavigator.stack.length === 1
  while (!atHome() || performance.now() - lastTouch < calm) {
    await when(atHome)
    await pause(lastTouch + calm - performance.now())
  }
}
