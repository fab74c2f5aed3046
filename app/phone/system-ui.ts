export type Brightness = 'light' | 'dark'

/** Browsers that can't be held to an orientation are left as they are. */
export async function holdOrientation(to: string) {
  const orientation = screen.orientation as { lock?: (to: string) => Promise<void> } | undefined
  await orientation?.lock?.(to).catch(() => {})
}

/** Pages are made for the upright phone. */
export const preferPortrait = () => holdOrientation('portrait-primary')

/** Shows the system bars again over content that reaches to the edges. */
export async function applyImmersiveEdgeToEdge() {
  if (document.fullscreenElement) await document.exitFullscreen()
}

/** Colours the system bars so that their icons stand out from content of this brightness. */
export function setSystemBars(brightness: Brightness) {
  const meta = document.querySelector('meta[name="theme-color"]')
  meta?.setAttribute('content', brightness === 'light' ? '#ffffff' : '#000000')
}
