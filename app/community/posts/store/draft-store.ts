import { makeAutoObservable, observableRef } from 'mobx'
import { currentUid } from '../../../account/local-session.ts'
import { AuthSession } from '../../../core/server/auth-session.ts'
import { fieldsFrom, isFields } from '../../../core/server/fields.ts'
import { QvStorage } from '../../../core/storage.ts'
import { Files } from '../../../phone/files.ts'
import { SnapshotDraft } from './draft.ts'
import { sentMedia } from './sent-media.ts'

interface Unfinished {
  content: string
  /** The draft that this one replaces. */
  draftId?: string
  /** Who began it. It stays theirs, whoever has signed in meanwhile. */
  writerUid?: string
  imagePaths?: string[]
  topicId?: string
  topicTitle?: string
  videoDurationSeconds?: number
  videoPath?: string
}

const keyOf = (uid: string) => `tavrin_snapshot_drafts_${uid.trim() || 'anonymous'}`
const guestKey = keyOf('')
const currentKey = () => keyOf(currentUid())
const folderOf = (id: string) => `documents/snapshot_drafts/${encodeURIComponent(id)}`

/** The current user's drafts: an index among the preferences, and a folder of media for each. Observable. */
class DraftStore {
  /** Last saved first; empty until `ensure`. */
  all: SnapshotDraft[] = []

  constructor() {
    makeAutoObservable(this, { all: observableRef })
  }

  get count() {
    return this.all.length
  }

  get(id: string) {
    return this.all.find((draft) => draft.id === id.trim())
  }

  async ensure() {
    await QvStorage.ensureReady()
    await takeOverGuestDrafts(currentKey())
    this.all = readIndex(currentKey())
  }

  /** The old draft stays whole until the new one is safe; a failure leaves it as it was. */
  async save(written: Unfinished): Promise<SnapshotDraft> {
    await QvStorage.ensureReady()
    // The session may end while the files are copied.
    const key = keyOf(written.writerUid || currentUid())
    if (!currentUid() || key === currentKey()) await takeOverGuestDrafts(key)
    void navigator.storage?.persist?.().catch(() => {})
    const id = written.draftId?.trim() || `draft_${crypto.randomUUID()}`
    const before = filesOf(readIndex(key).find((draft) => draft.id === id))
    const copies = new Copies(id, before)
    let draft: SnapshotDraft
    try {
      draft = await copies.draftOf(written)
      const others = readIndex(key).filter((other) => other.id !== id)
      await writeIndex(key, [draft, ...others])
    } catch (error) {
      await discard(id, copies.made)
      throw error
    }
    await discard(
      id,
      before.filter((path) => !filesOf(draft).includes(path)),
    )
    await this.ensure()
    return draft
  }

  /** False for a draft that isn't there. */
  async delete(id: string) {
    await this.ensure()
    const draft = this.get(id)
    if (!draft) return false
    await writeIndex(
      currentKey(),
      this.all.filter((other) => other !== draft),
    )
    await this.ensure()
    await discard(draft.id, filesOf(draft))
    return true
  }

  resetMemory() {
    this.all = []
  }
}

export const SnapshotDraftStore = new DraftStore()

AuthSession.addUidListener(() => {
  SnapshotDraftStore.resetMemory()
  void SnapshotDraftStore.ensure()
})

function readIndex(key: string) {
  const { items } = fieldsFrom(QvStorage.get(key, 'text'))
  const stored: unknown[] = Array.isArray(items) ? items : []
  return stored
    .filter(isFields)
    .map(SnapshotDraft.fromJson)
    .filter(({ id }) => id)
}

async function writeIndex(key: string, drafts: SnapshotDraft[]) {
  const index = JSON.stringify({ items: drafts.map(SnapshotDraft.toJson) })
  if (!(await QvStorage.set(key, index))) throw new Error('The index of drafts was not stored')
}

/** The page of drafts lies behind the sign-in, so a guest's could be reached by nobody. */
async function takeOverGuestDrafts(key: string) {
  const left = key === guestKey ? [] : readIndex(guestKey)
  if (!left.length) return
  const own = readIndex(key)
  const kept = own.filter(({ id }) => !left.some((draft) => draft.id === id))
  const all = [...left, ...kept].sort((a, b) => +b.updatedAt - +a.updatedAt)
  try {
    await writeIndex(key, all)
  } catch {
    return
  }
  await QvStorage.remove(guestKey)
  const needed = all.flatMap(filesOf)
  for (const draft of own)
    await discard(
      draft.id,
      filesOf(draft).filter((path) => !needed.includes(path)),
    )
}

const filesOf = (draft?: SnapshotDraft) => [
  ...(draft?.imageAssets ?? []),
  ...(draft?.videoAsset ? [draft.videoAsset] : []),
]

/** Removes files of a draft's own folder, and the folder with its last one. Never fails. */
async function discard(id: string, paths: string[]) {
  const folder = folderOf(id)
  const own = paths.filter((path) => path.startsWith(`${folder}/`))
  try {
    for (const path of own) {
      sentMedia.delete(path)
      await Files.remove(path)
    }
    if (own.length && !(await Files.list(folder)).length) await Files.remove(folder)
  } catch {
    // A file that stays costs only room.
  }
}

/** The media of one save, under names that no earlier save has used. */
class Copies {
  readonly made: string[] = []
  #id: string
  #kept: string[]
  #mark = crypto.randomUUID().slice(0, 8)

  /** `kept` already belong to the draft and need no copy. */
  constructor(id: string, kept: string[]) {
    this.#id = id
    this.#kept = kept
  }

  async draftOf({ content, imagePaths = [], videoPath = '', ...more }: Unfinished): Promise<SnapshotDraft> {
    const imageAssets: string[] = []
    for (const [place, path] of imagePaths.entries())
      if (path.trim()) imageAssets.push(await this.#copy(path.trim(), `image_${place}`, '.jpg'))
    const videoAsset = videoPath.trim() ? await this.#copy(videoPath.trim(), 'video', '.mp4') : undefined
    return {
      id: this.#id,
      content: content.trim(),
      updatedAt: new Date(),
      imageAssets,
      videoAsset,
      videoDurationSeconds: videoAsset ? more.videoDurationSeconds : undefined,
      topicId: more.topicId?.trim() || undefined,
      topicTitle: more.topicTitle?.trim() || undefined,
    }
  }

  /** What is no file of the phone, such as an asset, keeps its path. */
  async #copy(source: string, name: string, usualEnding: string) {
    if (this.#kept.includes(source) || !(await Files.exists(source))) return source
    const ending = /[^/\\](\.[^./\\]+)$/.exec(source)?.[1]?.toLowerCase() ?? usualEnding
    const path = `${folderOf(this.#id)}/${name}_${this.#mark}${ending}`
    this.made.push(path)
    await Files.write(path, await Files.read(source))
    const sent = sentMedia.get(source)
    if (sent) sentMedia.set(path, sent)
    return path
  }
}
