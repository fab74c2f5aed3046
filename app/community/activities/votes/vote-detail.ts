import { makeAutoObservable, observableRef, reaction } from 'mobx'
import { LoginGuard } from '../../../account/login-guard.ts'
import { text } from '../../../core/language.ts'
import { Latest } from '../../../core/latest.ts'
import type { Layer } from '../../../core/navigator/layer.ts'
import type { Controller } from '../../../core/registry.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { toastUnlessExpired } from '../../../core/server/failures.ts'
import { QvScore } from '../../../core/server/score.ts'
import { QvToken } from '../../../core/server/token.ts'
import { QvDialog } from '../../../ui/modals/dialog.tsx'
import { localDay } from '../kept-state.ts'
import { usedUpText, voteText, votingOverText } from './vote-labels.tsx'
import {
  VotingRepository,
  type VoteSubmitResult,
  type VotingCandidateView,
  type VotingDetailView,
} from './voting-repository.ts'

export type VoteTab = 'candidates' | 'results'

/** One activity on its page, and the vote that the user casts in it. */
export class VoteDetail implements Controller {
  view?: VotingDetailView = undefined
  loading = true
  tab: VoteTab
  voting = false
  /** What the page answers when it closes. */
  changed = false
  readonly #page: Layer
  readonly #activityId: string
  readonly #load = new Latest()
  #unfollow?: () => void

  constructor(page: Layer, activityId: string, tab: VoteTab) {
    this.#page = page
    this.#activityId = activityId
    this.tab = tab
    makeAutoObservable(this, { view: observableRef })
  }

  /** Each day brings a new vote, also when the server is silent just then. */
  onInit() {
    const begin = () => {
      this.view &&= { ...this.view, votedCandidateId: undefined }
      void this.load()
    }
    this.#unfollow = reaction(localDay, begin, { fireImmediately: true })
  }

  onClose() {
    this.#unfollow?.()
  }

  onUserChange() {
    void this.load()
  }

  /** A view that is shown outlasts a failure. */
  load = async () => {
    this.loading = true
    const view = await this.#load.run(VotingRepository.loadDetail(this.#activityId)).catch(() => undefined)
    if (view) this.view = view
    this.loading = false
  }

  select(tab: VoteTab) {
    this.tab = tab
  }

  canVoteFor({ canVote }: VotingCandidateView) {
    return Boolean(canVote && !this.voting && this.view?.isOpen && !this.view.votedCandidateId)
  }

  async vote(candidate: VotingCandidateView) {
    if (!this.canVoteFor(candidate)) return
    this.voting = true
    try {
      const wasSignedIn = Boolean(QvToken.getToken())
      if (!(await LoginGuard.ensureLoggedIn('tavrin-vote')) || this.#page.leaving) return
      // What was shown was a guest's view: the user chooses again.
      if (!wasSignedIn) return void this.load()
      if (!(await confirmVote(candidate)) || this.#page.leaving) return
      this.take(await VotingRepository.submit(candidate, this.view!))
    } finally {
      this.voting = false
    }
  }

  private take(result: VoteSubmitResult) {
    const { status, view } = result
    // Also where the answer to an earlier vote was lost, and this one is refused.
    const isCounted = Boolean(view?.votedCandidateId)
    if (isCounted) {
      // The points are the user's also when the page has closed meanwhile.
      void QvScore.set('参与投票积分')
      this.view = view
    }
    if (isCounted || status === 'missing') this.changed = true
    if (this.#page.leaving) return
    // The votes of the others follow, or what another window has brought about.
    if (status !== 'failed') void this.load()
    const toast = status === 'failed' ? toastUnlessExpired : QvToast.show
    toast(outcomeText(result))
  }
}

const confirmVote = ({ name }: VotingCandidateView) =>
  QvDialog.confirm(voteText(), text(`确认把今天的 1 票投给${name}？`, `Use today's vote for ${name}?`), {
    title: text('确认投票', 'Confirm vote'),
    cancelText: text('取消', 'Cancel'),
    barrierDismissible: true,
  })

const outcomeText = ({ status, message }: VoteSubmitResult) =>
  ({
    success: message || text('投票成功', 'Vote recorded'),
    missing: '',
    usedUp: usedUpText(),
    closed: votingOverText(),
    failed: text('投票失败，请稍后重试', "Couldn't record the vote. Try again"),
  })[status]
