/** Short pulses under the finger, where the device has them. */
export const Haptics = {
  selection: () => void navigator.vibrate?.(8),
  medium: () => void navigator.vibrate?.(20),
}
