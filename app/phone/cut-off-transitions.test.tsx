/*
 * Checks in a real page that a transition cut off by hiding is cancelled.
 */
import { expect, test, vi } from 'vitest'
import { nextFrame, show } from '../../tests/show.tsx'
import { endCutOffTransitions } from './cut-off-transitions.ts'

test('a transition on a page that is hidden meanwhile comes to its end', async () => {
  endCutOffTransitions()
  const page = await show(<p style={{ color: 'black', transition: 'color 800ms' }}>Label</p>)
  const label = page.querySelector('p')!
  await nextFrame()
  label.style.color = 'red'
  await new Promise((runs) => label.addEventListener('transitionrun', runs))
  const [transition] = label.getAnimations()
  await transition!.ready
  // Hidden well before the 800 ms are over. Cancelling turns the state from `finished` to `idle`,
  // which the browser wouldn't do by itself.
  page.style.contentVisibility = 'hidden'
  await vi.waitFor(() => expect(transition!.playState).toBe('idle'))
})
