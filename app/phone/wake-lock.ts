/** Keeps the screen from sleeping until the answer is called, where the browser allows that. */
export function keepScreenAwake() {
  let lock: Promise<WakeLockSentinel | undefined> | undefined
  // The browser takes the lock away whenever the app is out of sight.
  const ask = () => {
    if (!document.hidden) lock = navigator.wakeLock?.request('screen').catch(() => undefined)
  }
  ask()
  document.addEventListener('visibilitychange', ask)
  return () => {
    document.removeEventListener('visibilitychange', ask)
    void lock?.then((held) => held?.release())
  }
}
