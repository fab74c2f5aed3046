/*
 * Loads one post by its id and leads a page from loading to shown, gone or failed. The load starts
 * on init, can be repeated through load, and is dropped on close. A post that arrives also sets
 * off a score mark and a history entry, which the page doesn't wait for.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import type { Controller } from '../../core/registry.ts'
import { firstText } from '../../core/server/fields.ts'
import { QvScore } from '../../core/server/score.ts'
import { Latest } from '../../core/latest.ts'
import { favorites } from '../../personal/favorites/favorites.ts'
import { BrowseHistoryRepository } from '../../personal/history/browse-history-repository.ts'
import { postTypes, type CirclePost } from '../posts/circle-post.ts'
import { starOf } from '../posts/store/post-store.ts'
import { TavrinRepository } from '../posts/tavrin-repository.ts'

/** The post of a post's page. It is the record that the lists show, so they follow what happens here. */
export class PostDetail implements Controller {
  state: 'loading' | 'failed' | 'gone' | 'shown' = 'loading'
  post?: CirclePost = undefined
  #id: string
  #isFavorited: boolean
  #load = new Latest()

  /** `isFavorited` is the opener's word, which counts before the server's. */
  constructor(id: string, isFavorited: boolean) {
    this.#id = id
    this.#isFavorited = isFavorited
    // By reference, so that MobX keeps the very record it is given instead of making an observable
    // copy of it.
    makeAutoObservable(this, { post: observableRef })
  }

  onInit() {
    void this.load()
  }

  onClose() {
    this.#load.drop()
  }

  load = async () => {
    this.state = 'loading'
    try {
      // The wrapper keeps a missing post apart from a run without an answer: the first ends as
      // gone, the second leaves the state alone.
      const asked = TavrinRepository.fetchSnapshotDetail(this.#id).then((post) => ({ post }))
      const answer = await this.#load.run(asked)
      if (answer?.post) this.show(answer.post)
      else if (answer) this.state = 'gone'
    } catch {
      this.state = 'failed'
    }
  }

  private show(post: CirclePost) {
    // Told before the post is shown. A false says nothing, rather than taking a favourite back.
    if (this.#isFavorited) favorites.tell(starOf(post.id), { on: true })
    this.post = post
    this.state = 'shown'
    void QvScore.set('浏览贴子积分')
    void rememberHistory(post)
  }
}

/**
 * A post without a type counts as a snapshot, and so does a type other than the circle's. The
 * title falls back from the content to the topic, then to the author's name.
 */
const rememberHistory = ({ id, author, atype = postTypes.snapshot, ...post }: CirclePost) =>
  BrowseHistoryRepository.record({
    id,
    kind: atype === postTypes.circle ? 'moment' : 'snapshot',
    title: firstText([post.content, post.topicTitle, author.name]),
    cover: firstText([post.videoCover, post.imageUrls[0]]),
    source: author.name,
    userName: author.name,
    userAvatar: author.avatar,
    atype,
  })
