export type MediaKind = 'image' | 'video'

/**
 * The files that the user takes from the album, or makes with the rear camera. Call it in the tap, before
 * any wait. The phone asks for its permissions by itself, and a refusal looks like a cancel: no files.
 */
export function pickFiles(kind: MediaKind, { camera = false, many = false } = {}): Promise<File[]> {
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept: `${kind}/*`, multiple: many, hidden: true })
  if (camera) input.setAttribute('capture', 'environment')
  // Outside of the document it could be collected while the user still chooses.
  document.body.append(input)
  return new Promise<File[]>((done) => {
    for (const type of ['change', 'cancel']) input.addEventListener(type, () => done([...input.files!]))
    input.showPicker()
  }).finally(() => input.remove())
}
