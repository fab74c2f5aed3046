import { expect, test } from 'vitest'
import { show } from '../../tests/show.tsx'
import { tellScrollEnds } from './scroll-end.ts'

test('where the browser doesn’t tell that a list has come to rest, the app does, once', async () => {
  Reflect.deleteProperty(window, 'onscrollend')
  const silence = (event: Event) => event.isTrusted && event.stopImmediatePropagation()
  addEventListener('scrollend', silence, { capture: true })
  tellScrollEnds()

  const ends: number[] = []
  const app = await show(
    <div
      style={{ height: 100, overflow: 'auto' }}
      onScrollEnd={(event) => ends.push(event.currentTarget.scrollTop)}
    >
      <div style={{ height: 5000 }} />
    </div>,
  )
  app.querySelector('[style*=overflow]')!.scrollTo({ top: 3000, behavior: 'smooth' })
  await expect.poll(() => ends).toEqual([3000])
})
