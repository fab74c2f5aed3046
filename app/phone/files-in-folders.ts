/** A stream where it is too large to hold in memory. */
export type FileContent = Blob | BufferSource | string | ReadableStream<Uint8Array>

type Movable = { move?(folder: FileSystemDirectoryHandle, name: string): Promise<void> }

/** The app's files in folders that the browser keeps for it. */
export const FilesInFolders = {
  async read(path: string): Promise<File> {
    return (await fileAt(path)).getFile()
  },

  async write(path: string, content: FileContent) {
    const writer = await (await fileAt(path, true)).createWritable()
    if (content instanceof ReadableStream) return content.pipeTo(writer)
    await writer.write(content as FileSystemWriteChunkType)
    await writer.close()
  },

  async move(from: string, to: string) {
    const file: FileSystemFileHandle & Movable = await fileAt(from)
    const { folders, name } = split(to)
    if (file.move) return file.move(await folderAt(folders, true), name)
    await FilesInFolders.write(to, await file.getFile())
    await FilesInFolders.remove(from)
  },

  async exists(path: string) {
    return fileAt(path).then(
      () => true,
      () => false,
    )
  },

  async remove(path: string) {
    const { folders, name } = split(path)
    const folder = await folderAt(folders).catch(() => undefined)
    await folder?.removeEntry(name, { recursive: true }).catch(ignoreAbsent)
  },

  async list(path: string): Promise<string[]> {
    const folder = await folderAt(path.split('/')).catch(() => undefined)
    const paths: string[] = []
    for await (const [name, entry] of folder?.entries() ?? [])
      if (entry.kind === 'file') paths.push(`${path}/${name}`)
    return paths
  },
}

function split(path: string) {
  const folders = path.split('/').filter(Boolean)
  return { name: folders.pop() ?? '', folders }
}

async function folderAt(folders: string[], create = false) {
  let folder = await navigator.storage.getDirectory()
  for (const name of folders.filter(Boolean)) folder = await folder.getDirectoryHandle(name, { create })
  return folder
}

async function fileAt(path: string, create = false) {
  const { folders, name } = split(path)
  return (await folderAt(folders, create)).getFileHandle(name, { create })
}

function ignoreAbsent(error: unknown) {
  if (!(error instanceof DOMException && error.name === 'NotFoundError')) throw error
}
