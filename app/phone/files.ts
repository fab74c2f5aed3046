/** Whether a text names one of the app's own files, which all lie in these three folders. */
export const isLocalFile = (source: string) => /^(temp|documents|support)\//.test(source)

type Movable = { move?(folder: FileSystemDirectoryHandle, name: string): Promise<void> }

/** The app's own files, by paths such as "support/splash_welcome/1.img". */
export const Files = {
  async read(path: string): Promise<File> {
    return (await fileAt(path)).getFile()
  },

  /** Replaces the file as a whole: whoever reads sees the old content or the new one. */
  async write(path: string, content: Blob | BufferSource | string) {
    const writer = await (await fileAt(path, true)).createWritable()
    await writer.write(content as FileSystemWriteChunkType)
    await writer.close()
  },

  /** The same for what is too large to hold in memory. When the stream fails, the file is let go first. */
  async writeStream(path: string, content: ReadableStream<Uint8Array>) {
    await content.pipeTo(await (await fileAt(path, true)).createWritable())
  },

  /** Takes the place of a file that is there. */
  async move(from: string, to: string) {
    const file: FileSystemFileHandle & Movable = await fileAt(from)
    const { folders, name } = split(to)
    if (file.move) return file.move(await folderAt(folders, true), name)
    await Files.write(to, await file.getFile())
    await Files.remove(from)
  },

  async exists(path: string) {
    return fileAt(path).then(
      () => true,
      () => false,
    )
  },

  /** Removes a file or a folder with all that it holds; nothing happens when it isn't there. */
  async remove(path: string) {
    const { folders, name } = split(path)
    const folder = await folderAt(folders).catch(() => undefined)
    await folder?.removeEntry(name, { recursive: true }).catch(ignoreAbsent)
  },

  /** The paths of the files in a folder. */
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
