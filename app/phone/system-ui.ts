export type Brightness = 'light' | 'dark'

/** Pages are made for the upright phone; browsers that can't be held to it are left as they are. */
export async function preferPortrait() {
  const orientation = screen.orientation as { lock?: (to: string) => Promise<void> } | undefined
  await orientation?.lock?.('portrait-primary').catch(() => {})
}

/** Shows the system bars again over content that reaches to the edges. */
export async function applyImmersiveEdgeToEdge() {
  if (document.fullscreenElement) await document.exitFullscreen()
}

/** Colours the system bars so that their icons stand out from content of this brightness. */
export function setSystemBars(brightness: Brightness) {
  const meta = document.querySelector('meta[name="theme-color"]')
  meta?.setAttribute('content', brightness === 'light' ? '#ffffff' : '#000000')
}
