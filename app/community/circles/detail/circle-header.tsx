/*
 * Draws the top of a circle's page from the record it is given: cover, name, counts, membership
 * button, introduction and announcement. The button joins with that record directly, but hands the
 * detail on for leaving, since the question takes time and the circle must be read afresh after
 * it. Managers get the management note instead of either.
 */
import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef, useState } from 'react'
import { TranslatedText } from '../../../content/translation/translated-text.tsx'
import { text } from '../../../core/language.ts'
import { ProgressRing } from '../../../ui/status/progress-ring.tsx'
import { InterestMediaImage } from '../../posts/card/post-pictures.tsx'
import { Chevron } from '../../section-title.tsx'
import { circleMemberLabel, circlePostCountLabel } from '../../trade-copy.ts'
import { membershipLabel } from '../cards/circle-cards.tsx'
import { isManaged, type InterestCircle } from '../interest-circle.ts'
import { Memberships } from '../memberships.ts'
import type { CircleDetail } from './circle-detail.ts'
import { askToLeave, showAnnouncement, showManagement } from './circle-dialogs.tsx'
import css from './circle-header.module.css'

interface Props {
  detail: CircleDetail
  circle: InterestCircle
}

/** The cover, and where it fades out the circle's name, its introduction and what it has to announce. */
export const CircleCoverHeader = observer(function CircleCoverHeader({ detail, circle }: Props) {
  // Trimmed so that a text of nothing but spaces counts as empty and its section is left out.
  const [intro, announcement] = [circle.intro.trim(), circle.announcement?.trim()]
  return (
    <header className={css.header}>
      <InterestMediaImage path={circle.coverUrl} className={css.cover} />
      <div className={css.content}>
        <div className={css.identity}>
          <InterestMediaImage
            path={circle.avatarUrl || circle.coverUrl}
            width={56}
            height={56}
            className={css.avatar}
          />
          <div className={css.words}>
            <h1 className={css.name}>
              <TranslatedText text={circle.name} />
            </h1>
            <p className={css.counts}>
              {circleMemberLabel(circle.memberCount)} · {circlePostCountLabel(circle.postCount)}
            </p>
          </div>
          <MembershipButton detail={detail} circle={circle} />
        </div>
        {intro && <Intro intro={intro} />}
      </div>
      {announcement && <AnnouncementBar announcement={announcement} />}
    </header>
  )
})

/** Continues the cover upwards, into the room that a pull opens. */
export const CoverReflection = ({ circle }: Pick<Props, 'circle'>) => (
  <InterestMediaImage path={circle.coverUrl} className={css.reflection} />
)

const MembershipButton = observer(function MembershipButton({ detail, circle }: Props) {
  const busy = Memberships.isBusy(circle)
  const manages = isManaged(circle)
  const label = membershipLabel(circle)
  function act() {
    // The button stays clickable while it is busy, so taps are dropped here. `toggle` has its own
    // check, but the management note has none.
    if (busy) return
    // Comes before `joined`, because a founder or admin may be a member too: with both set, the
    // button opens the note and doesn't offer to leave.
    if (manages) void showManagement()
    else if (circle.joined) void askToLeave(detail)
    else void Memberships.toggle(circle, text('加入失败', "Couldn't join"))
  }
  return (
    <button className={css.membership} aria-label={label} aria-busy={busy} onClick={act}>
      <span className={manages || circle.joined ? css.outlined : css.primary}>
        {busy ? <ProgressRing size={14} /> : label}
      </span>
    </button>
  )
})

/**
 * Holds the text twice: the paragraph that shows, folded or not, and an unseen copy that is never
 * folded. Only the copy is measured, so folding can't change the answer to whether the text is
 * long.
 */
const Intro = observer(function Intro({ intro }: { intro: string }) {
  // Also keeps the button in place: if a shorter translation arrives while the text is open,
  // `isLong` turns false, yet the reader can still fold it.
  const [expanded, setExpanded] = useState(false)
  const [isLong, setIsLong] = useState(false)
  const whole = useRef<HTMLParagraphElement>(null)
  // A layout effect measures before the browser paints, so the button of a long text doesn't pop
  // in a frame later.
  useLayoutEffect(() => {
    const words = whole.current!
    // Half a line of slack absorbs rounding: at a line height of 20px the limit is 50px, so two
    // lines (40px) pass as short and three (60px) get the button. The style must set a line
    // height, as `normal` parses to NaN and nothing would count as long.
    const measure = () => setIsLong(words.offsetHeight > 2.5 * parseFloat(getComputedStyle(words).lineHeight))
    measure()
    // A translation that comes later has another length.
    const watcher = new ResizeObserver(measure)
    watcher.observe(words)
    return () => watcher.disconnect()
  }, [])
  return (
    <>
      <p className={expanded ? css.intro : css.folded}>
        <TranslatedText text={intro} />
      </p>
      <div className={css.unseen} aria-hidden="true">
        <p ref={whole} className={css.intro}>
          <TranslatedText text={intro} />
        </p>
      </div>
      {(isLong || expanded) && (
        <button className={css.toggle} aria-expanded={expanded} onClick={() => setExpanded(!expanded)}>
          {expanded ? text('收起', 'Collapse') : text('展开', 'Expand')}
        </button>
      )}
    </>
  )
})

const AnnouncementBar = observer(function AnnouncementBar({ announcement }: { announcement: string }) {
  return (
    <button className={css.announcement} onClick={() => showAnnouncement(announcement)}>
      <svg className={css.megaphone} viewBox="0 0 24 24" aria-hidden="true">
        <path d="M3 9.5v5h4l8 4.5v-14l-8 4.5ZM7.5 15v4.5M18.5 9a4.5 4.5 0 0 1 0 6" />
      </svg>
      <b>{text('公告', 'Notice')}</b>
      <span>
        <TranslatedText text={announcement} />
      </span>
      <Chevron size={18} />
    </button>
  )
})
