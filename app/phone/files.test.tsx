import { afterEach, expect, test } from 'vitest'
import { FilesInCache } from './files-in-cache.ts'
import { FilesInFolders } from './files-in-folders.ts'
import { Files } from './files.ts'

const folder = 'documents/50% #1? 草稿'
const textOf = async (path: string, files = Files) => (await files.read(path)).text()

afterEach(() => Promise.all([FilesInFolders, FilesInCache].map((files) => files.remove('documents'))))

test('what lay in the cache is still there once the browser writes folders', async () => {
  await FilesInCache.write(`${folder}/a.jpg`, 'photo')
  expect(await textOf(`${folder}/a.jpg`)).toBe('photo')
  expect(await textOf(`${folder}/a.jpg`, FilesInFolders)).toBe('photo')
  expect(await caches.has('files')).toBe(false)
})

test.each([
  ['folders', FilesInFolders],
  ['the cache', FilesInCache],
])('files in %s are replaced, moved, listed and removed by their paths', async (_, files) => {
  const begun = Date.now()
  const [a, b] = [`${folder}/a.jpg`, `${folder}/b.jpg`]
  const [deeper, beside] = [`${folder}/c/d.jpg`, `${folder}.jpg`]
  for (const path of [a, b, deeper, beside]) await files.write(path, new Blob([path], { type: 'image/jpeg' }))
  const photo = await files.read(a)
  expect([photo.name, photo.type, await photo.text()]).toEqual(['a.jpg', 'image/jpeg', a])
  expect(photo.lastModified).toBeGreaterThanOrEqual(begun)

  const torn = new ReadableStream<Uint8Array>({
    start(stream) {
      stream.enqueue(new Uint8Array(9))
      stream.error(new Error('The line broke'))
    },
  })
  await expect(files.write(a, torn)).rejects.toThrow()
  expect(await textOf(a, files)).toBe(a)
  await files.write(a, new Blob(['new']).stream())
  await files.move(a, b)
  expect([await textOf(b, files), await files.list(folder)]).toEqual(['new', [b]])

  await files.remove(folder)
  await files.remove(folder)
  expect(await Promise.all([b, deeper, beside].map(files.exists))).toEqual([false, false, true])
  await expect(files.read(b)).rejects.toThrow()
})
