const kilobyte = 1024
const megabyte = 1024 * kilobyte

/** "512 B", "1.5 KB", "5.0 MB". */
export function formatDownloadSize(bytes: number) {
  if (bytes < kilobyte) return `${Math.max(bytes, 0)} B`
  return bytes < megabyte ? `${(bytes / kilobyte).toFixed(1)} KB` : `${(bytes / megabyte).toFixed(1)} MB`
}
