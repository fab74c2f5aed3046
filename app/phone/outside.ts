/** Opens a web address outside the app. To be called in a tap; false when the browser forbids it. */
export function openOutside(address: string) {
  // With "noopener" the browser wouldn't tell whether it opened.
  const opened = open(address, '_blank')
  if (opened) opened.opener = null
  return opened !== null
}
