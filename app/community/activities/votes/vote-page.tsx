import { observer } from 'mobx-react-lite'
import { LoginGuard } from '../../../account/login-guard.ts'
import { text } from '../../../core/language.ts'
import { useLayer } from '../../../core/navigator/navigator-view.tsx'
import { PagedList } from '../../../core/paged-list.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { LoadFailure } from '../../../ui/status/load-failure.tsx'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { PageNote } from '../../../ui/status/page-note.tsx'
import { Picture } from '../../../ui/picture.tsx'
import { PagedListView } from '../../../ui/refresh-list/paged-list-view.tsx'
import { QvThumb } from '../../../ui/thumb.tsx'
import { useActivityList } from '../activity-list.ts'
import { HeroBack } from '../hero-back.tsx'
import { ActivityIcon, PointsLabel, RecordsEntry } from '../points-label.tsx'
import {
  canEnter,
  CivilizationVoteRepository,
  effectiveStatus,
  type VotingActivity,
} from './civilization-vote-repository.ts'
import { openVoteDetail, openVoteRecords } from './open-vote.ts'
import { activitiesFailedText, countText, endedText, TimeLeft, voteText } from './vote-labels.tsx'
import css from './vote-page.module.css'

const activityList = () =>
  new PagedList<VotingActivity>({
    fetch: CivilizationVoteRepository.fetchPage,
    idOf: ({ activityId }) => activityId,
    onKeptRows: () => QvToast.show(activitiesFailedText()),
  })

export const TavrinVotePage = observer(function TavrinVotePage() {
  const layer = useLayer()
  const { list, visit } = useActivityList(activityList)
  const reloadIf = (changed: boolean) => void (changed && !layer.leaving && list.refresh())
  const openDetail = ({ activityId, title }: VotingActivity) =>
    visit(() => openVoteDetail({ activityId, title }).then(reloadIf))
  const openMine = () =>
    visit(async () => {
      if ((await LoginGuard.ensureLoggedIn('tavrin-vote')) && !layer.leaving)
        reloadIf(await openVoteRecords())
    })

  const note = (
    <p className={css.note}>
      {text(
        '每个活动每天可投 1 票 · 参与可获得积分',
        '1 vote per activity each day · Earn points for taking part',
      )}
    </p>
  )
  return (
    <section className={css.page}>
      {!list.items && <Hero />}
      <PagedListView
        list={list}
        insets="0 0 calc(16px + env(safe-area-inset-bottom))"
        waiting={<QvPageLoading />}
        failed={<LoadFailure onRetry={list.refresh}>{activitiesFailedText()}</LoadFailure>}
        header={
          <>
            <Hero />
            <PointsRow onOpenMine={openMine} />
          </>
        }
        empty={
          <>
            <PageNote>{text('暂时没有投票活动', 'No voting activities yet')}</PageNote>
            {note}
          </>
        }
        trailing={note}
      >
        {(activity) => <VotingActivityCard activity={activity} onOpen={openDetail} />}
      </PagedListView>
    </section>
  )
})

const Hero = observer(function Hero() {
  const picture = text('assets/voting/images/voting_hero.png', 'assets/voting/images/voting_hero_en.png')
  return (
    <header className={css.hero}>
      <h1>
        <Picture source={picture} alt={text('文明投票', 'Have your say')} decoding="sync" />
      </h1>
      <HeroBack />
    </header>
  )
})

const PointsRow = observer(function PointsRow({ onOpenMine }: { onOpenMine: () => unknown }) {
  return (
    <div className={css.pointsRow}>
      <PointsLabel coin="assets/lottery/icons/ic_current_points.png" coinSide={20} />
      <RecordsEntry remoteSwitch="show_my_votes" onTap={onOpenMine}>
        {text('我的投票', 'My votes')}
        <ActivityIcon asset="assets/voting/icons/icon_chevron_right_purple.png" side={12} />
      </RecordsEntry>
    </div>
  )
})

/** The taps of its two buttons are the card's own. */
const VotingActivityCard = observer(function VotingActivityCard(props: {
  activity: VotingActivity
  onOpen: (activity: VotingActivity) => unknown
}) {
  const { activity, onOpen } = props
  const { title, intro, imageUrl, participantCount, endsAt } = activity
  const status = effectiveStatus(activity)
  const labels = { upcoming: text('未开始', 'Not started'), open: voteText(), ended: endedText() }
  return (
    <article className={css.card} onClick={() => void (canEnter(activity) && onOpen(activity))}>
      <QvThumb source={imageUrl} width={120} height={133} radius={8} placeholderColor="#ede7ff" scaleSize />
      <div className={css.column}>
        <h2>
          <button className={css.title} tabIndex={canEnter(activity) ? undefined : -1}>
            <span className={css.twoLines}>{title}</span>
          </button>
        </h2>
        {intro && <p className={css.intro}>{intro}</p>}
        <div className={css.facts}>
          {participantCount !== undefined && (
            <p>
              <ActivityIcon asset="assets/voting/icons/icon_participants.png" side={18} />
              <span>
                <b>{countText(participantCount)}</b> {text('人参与', 'joined')}
              </span>
            </p>
          )}
          <p>
            <ActivityIcon asset="assets/voting/icons/icon_clock.png" side={18} />
            <span>
              <TimeLeft endsAt={endsAt} />
            </span>
          </p>
        </div>
        <button className={css.vote} disabled={status !== 'open'}>
          {labels[status]}
          {status === 'open' && (
            <ActivityIcon asset="assets/voting/icons/icon_chevron_right_white.png" side={12} />
          )}
        </button>
      </div>
    </article>
  )
})
