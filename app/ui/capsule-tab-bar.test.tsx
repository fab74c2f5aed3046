/*
 * Compares the places that `visibleCapsule` works out from the bar's box alone with where the
 * browser draws the round button and a tab's label.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { show } from '../../tests/show.tsx'
import { QvCapsuleTabBar } from './capsule-tab-bar.tsx'

// At 250 the button shrinks to 218 / 5 = 43.6 pixels; at 812 the capsule stops at 448.
test.each([250, 320, 375, 430, 812])(
  'the guide lights up the bar where it is drawn, %i wide',
  async (width) => {
    await page.viewport(width, 812)
    await show(
      <QvCapsuleTabBar
        labels={['首页', 'Watch', 'Trade', '服务', '我的']}
        selectedIndex={0}
        onTap={() => {}}
      />,
    )
    const [button, capsule] = QvCapsuleTabBar.visibleCapsule(
      document.querySelector('nav')!.getBoundingClientRect(),
    )
    // The spans come in tab order: two labels, then the circle in third place.
    const [pill, , circle] = [...document.querySelectorAll('nav span')].map((e) => e.getBoundingClientRect())
    for (const side of ['left', 'top', 'right', 'bottom'] as const)
      expect(button[side]).toBeCloseTo(circle![side], 0)
    expect(capsule.top + 4).toBeCloseTo(pill!.top, 0)
    expect(capsule.bottom - 4).toBeCloseTo(pill!.bottom, 0)
    // The viewport outlasts a test, so it is set back.
    await page.viewport(375, 812)
  },
)
