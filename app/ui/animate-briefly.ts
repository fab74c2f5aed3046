const rest = 300

/**
 * From one look to the other, which the element already has. The page is drawn again and again while an animation
 * comes to its end, so this one rests before that, and is taken away.
 */
export function animateBriefly(
  element: Element,
  [from, to]: [Keyframe, Keyframe],
  { duration, easing }: { duration: number; easing: string },
) {
  const arrived = { ...to, offset: duration / (duration + rest) }
  const animation = element.animate([{ ...from, easing }, arrived, to], duration + rest)
  setTimeout(() => animation.cancel(), duration + rest / 3)
  return animation
}
