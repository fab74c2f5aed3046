/** Moves what no animation can, such as a scroll position: `step` gets the eased share of the way at every frame. */
export async function glide(duration: number, step: (share: number) => void) {
  const start = performance.now()
  for (let part = 0; part < 1;) {
    await new Promise(requestAnimationFrame)
    part = Math.min((performance.now() - start) / duration, 1)
    step(1 - (1 - part) ** 3)
  }
}
