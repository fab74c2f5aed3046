/** Hands a file to the browser, which keeps it among the phone's downloads. */
export function saveDownload(file: File) {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = file.name
  link.click()
  // The browser may ask the user first, and reads the file only then.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}
