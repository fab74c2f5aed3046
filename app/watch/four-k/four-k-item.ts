/*
 * Holds one 4K item and the table that ties its group to a server word and a coarse status.
 * Status, subject id and playability are worked out from the stored fields on each read, so they
 * can't drift from them. An item can also be turned into the app's general live program, where the
 * group decides which address is filled in.
 */
import { LiveProgram, type LivePlayStatus } from '../../content/live-program.ts'
import { formatClock } from '../../core/formats/clock.ts'

export type FourKLiveStatus = LivePlayStatus
export type FourKContentGroup = 'live' | 'notStarted' | 'upcoming' | 'replay' | 'ended'
/**
 * 'all' is a choice of filter only; an item's own group can't be it.
 */
export type FourKHomeCategory = 'all' | FourKContentGroup

/** Each group's word on the server, and its coarse state. */
export const fourKGroups: Record<FourKContentGroup, { word: string; status: FourKLiveStatus }> = {
  live: { word: 'living', status: 'live' },
  notStarted: { word: 'wait', status: 'upcoming' },
  upcoming: { word: 'preview', status: 'upcoming' },
  replay: { word: 'replay', status: 'ended' },
  ended: { word: 'end', status: 'ended' },
}

/**
 * These have no setter or are methods, so they may not be among the constructor's fields:
 * Object.assign throws when it meets a getter without a setter.
 */
type Derived = 'status' | 'effectiveLiveSubjectId' | 'hasPlayableResource' | 'toLiveProgram'
export type FourKItemFields = Partial<Omit<FourKLiveItem, Derived>>

/** One entry of the live lists, or of the built-in catalogue. */
export class FourKLiveItem {
  readonly id: string = ''
  readonly title: string = ''
  readonly coverUrl: string = ''
  /** Decides its card, and what it plays. */
  readonly group: FourKContentGroup = 'live'
  /** Only the catalogue knows a topic, a quality and an outlet. */
  readonly tag: string = ''
  readonly quality: string = ''
  readonly source: string = ''
  readonly watchingCount?: number
  readonly startTime?: Date
  readonly endTime?: Date
  /** Of a replay, in milliseconds. */
  readonly duration?: number
  readonly viewCount?: number
  readonly playUrl?: string
  readonly featured: boolean = false
  readonly liveSubjectId?: string
  readonly h5HtmlUrl?: string
  readonly liveType?: string
  readonly intro?: string
  readonly praiseCount?: number
  /** The server's other id. */
  readonly mlcrId?: string
  readonly screenOrient?: string

  constructor(fields: FourKItemFields) {
    // The defaults above are set before this runs, so a given field replaces its default. One
    // given as undefined does so too, since Object.assign copies it.
    Object.assign(this, fields)
  }

  /**
   * Coarser than the group: replay and ended both give 'ended', notStarted and upcoming both
   * 'upcoming'. Code that must tell them apart has to read the group.
   */
  get status() {
    return fourKGroups[this.group].status
  }

  get effectiveLiveSubjectId() {
    // With || a subject id of nothing but blanks falls back to the item's id as well, which ??
    // would not do.
    return this.liveSubjectId?.trim() || this.id.trim()
  }

  get hasPlayableResource() {
    return Boolean(this.playUrl)
  }

  toLiveProgram() {
    const { group, effectiveLiveSubjectId: id } = this
    // A live passes this on as liveUrl, an upcoming item or a replay as replayUrl; notStarted and
    // ended pass on neither. A blank address becomes undefined.
    const address = this.playUrl?.trim() || undefined
    return new LiveProgram({
      id,
      liveSubjectId: id,
      liveStatus: fourKGroups[group].word,
      title: this.title,
      summary: this.intro?.trim() ?? this.tag,
      intro: this.intro,
      cover: this.coverUrl,
      category: 'live',
      playStatus: this.status,
      source: this.source.trim() ? this.source : '直播',
      viewerCount: this.watchingCount ?? this.viewCount,
      liveUrl: group === 'live' ? address : undefined,
      replayUrl: group === 'upcoming' || group === 'replay' ? address : undefined,
      h5Url: this.h5HtmlUrl,
      likeCount: this.praiseCount,
      startsAt: this.startTime,
      endsAt: this.endTime,
    })
  }
}

/** Of milliseconds: "28:16", "01:02:05". */
export const formatFourKDuration = (duration: number) => formatClock(duration, 'padded')
