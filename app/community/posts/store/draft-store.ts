import { currentUid } from '../../../account/local-session.ts'
import { json, Kept } from '../../../core/kept.ts'
import { AuthSession } from '../../../core/server/auth-session.ts'
import { fieldsFrom, readRows } from '../../../core/server/fields.ts'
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

const nobody = 'anonymous'
const kept = new Kept(
  'tavrin_snapshot_drafts_',
  () => currentUid() || nobody,
  json(readIndex, (drafts) => ({ items: drafts.map(SnapshotDraft.toJson) })),
)
const folderOf = (id: string) => `documents/snapshot_drafts/${encodeURIComponent(id)}`

/** The current user's drafts: an index among the preferences, and a folder of media for each. Observable. */
export const SnapshotDraftStore = {
  /** Last saved first. */
  get all() {
    return kept.value
  },

  get count() {
    return kept.value.length
  },

  get: (id: string) => kept.value.find((draft) => draft.id === id.trim()),

  /** Comes first: a guest may have left drafts. */
  ensure: () => takeOverGuestDrafts(kept.owner),

  /** The old draft stays whole until the new one is safe; a failure leaves it as it was. */
  async save(written: Unfinished): Promise<SnapshotDraft> {
    // The session may end while the files are copied.
    const owner = written.writerUid || kept.owner
    if (!currentUid() || owner === kept.owner) await takeOverGuestDrafts(owner)
    void navigator.storage?.persist?.().catch(() => {})
    const id = written.draftId?.trim() || `draft_${crypto.randomUUID()}`
    const before = filesOf(kept.of(owner).find((draft) => draft.id === id))
    const copies = new Copies(id, before)
    let draft: SnapshotDraft
    try {
      draft = await copies.draftOf(written)
      keep((drafts) => [draft, ...drafts.filter((other) => other.id !== id)], owner)
    } catch (error) {
      await discard(id, copies.made)
      throw error
    }
    await discard(
      id,
      before.filter((path) => !filesOf(draft).includes(path)),
    )
    await SnapshotDraftStore.ensure()
    return draft
  },

  /** False for a draft that isn't there. */
  async delete(id: string) {
    await SnapshotDraftStore.ensure()
    const draft = SnapshotDraftStore.get(id)
    if (!draft) return false
    keep((drafts) => drafts.filter((other) => other.id !== draft.id), kept.owner)
    await discard(draft.id, filesOf(draft))
    return true
  },
}

AuthSession.addUidListener(() => void SnapshotDraftStore.ensure())

function readIndex(stored: unknown): SnapshotDraft[] {
  return readRows(fieldsFrom(stored).items, SnapshotDraft.fromJson).filter(({ id }) => id)
}

function keep(next: (drafts: SnapshotDraft[]) => SnapshotDraft[], owner: string) {
  if (!kept.save(next, owner)) throw new Error('The index of drafts was not stored')
}

/** The page of drafts lies behind the sign-in, so a guest's could be reached by nobody. */
async function takeOverGuestDrafts(owner: string) {
  const left = owner === nobody ? [] : kept.of(nobody)
  if (!left.length) return
  const own = kept.of(owner)
  const others = own.filter(({ id }) => !left.some((draft) => draft.id === id))
  const all = [...left, ...others].sort((a, b) => +b.updatedAt - +a.updatedAt)
  if (!kept.save(() => all, owner)) return
  kept.change(() => [], nobody)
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
