const startsWith = (bytes: Uint8Array, text: string, at = 0) =>
  [...text].every((letter, i) => bytes[at + i] === letter.charCodeAt(0))

/** Whether a file begins like a PNG, JPEG, GIF, BMP or WebP picture. */
export function looksLikeSplashImage(bytes: Uint8Array) {
  if (bytes.length < 12) return false
  const known = ['\x89PNG', '\xff\xd8\xff', 'GIF', 'BM'].some((start) => startsWith(bytes, start))
  return known || (startsWith(bytes, 'RIFF') && startsWith(bytes, 'WEBP', 8))
}
