import { AppBinding } from './shell/binding.ts'
import { launchPage } from './core/launch/launch-page.tsx'
import type { Route } from './core/navigator/route.ts'
import { HomePage } from './shell/home-page.tsx'
import { lazyPage } from './ui/page/lazy-page.tsx'

const LaunchPage = launchPage(HomePage)
const ColumnPage = lazyPage(() => import('./home/column/column-page.tsx'), 'HomeColumnPage')

/** Every page that opens by name. Each loads when it is first opened. */
export const routes: Route[] = [
  {
    name: '/webview',
    page: lazyPage(() => import('./content/web-page/web-view-page.tsx'), 'WebViewPage'),
  },
  {
    name: '/category-manager',
    page: lazyPage(() => import('./home/channel-manager/category-page.tsx'), 'CategoryPage'),
    motion: 'zoom',
  },
  { name: '/', page: LaunchPage, motion: 'none', binding: AppBinding.dependencies },
  { name: '/home', page: LaunchPage, motion: 'none' },
  { name: '/ai-assistant', page: lazyPage(() => import('./assistant/lumio-page.tsx'), 'LumioPage') },
  { name: '/home-search', page: lazyPage(() => import('./home/search/search-page.tsx'), 'HomeSearchPage') },
  {
    name: '/home-search-results',
    page: lazyPage(() => import('./home/search/search-results-page.tsx'), 'HomeSearchResultsPage'),
  },
  {
    name: '/flashcard-reader',
    page: lazyPage(() => import('./home/flash-cards/flashcard-reader-page.tsx'), 'FlashcardReaderPage'),
  },
  {
    name: '/flashcard-catalog',
    page: lazyPage(() => import('./home/flash-cards/flashcard-catalog-page.tsx'), 'FlashcardCatalogPage'),
  },
  {
    name: '/home-feed-demo',
    page: lazyPage(() => import('./home/sample/home-feed-demo-page.tsx'), 'HomeFeedDemoPage'),
  },
  { name: '/home-sports-column', page: ColumnPage },
  { name: '/home-politics-column', page: ColumnPage },
  { name: '/home-education-column', page: ColumnPage },
  {
    name: '/home-livelihood-column',
    page: lazyPage(() => import('./home/column/column-page.tsx'), 'HomeLivelihoodColumnPage'),
  },
  { name: '/home-port-column', page: ColumnPage },
  {
    name: '/home-leader-album',
    page: lazyPage(() => import('./home/picks/leader-album-page.tsx'), 'HomeLeaderAlbumPage'),
  },
  {
    name: '/home-topic-detail',
    page: lazyPage(() => import('./home/topics/topic-detail-page.tsx'), 'HomeTopicDetailPage'),
  },
  {
    name: '/home-topic-section',
    page: lazyPage(() => import('./home/topics/topic-section-page.tsx'), 'HomeTopicSectionPage'),
  },
  {
    name: '/home-editor-picks',
    page: lazyPage(() => import('./home/picks/editor-picks-page.tsx'), 'HomeEditorPicksPage'),
  },
  {
    name: '/home-topics-more',
    page: lazyPage(() => import('./home/topics/topics-more-page.tsx'), 'HomeTopicsMorePage'),
  },
  {
    name: '/home-video-demo',
    page: lazyPage(() => import('./home/shorts/demo-page.tsx'), 'HomeVideoDemoPage'),
  },
  {
    name: '/home-video-watch',
    page: lazyPage(() => import('./home/shorts/watch/watch-page.tsx'), 'HomeVideoWatchPage'),
  },
  {
    name: '/selvora-touch-list',
    page: lazyPage(() => import('./home/touch/discover-pages.tsx'), 'HomeDiscoverListPage'),
  },
  {
    name: '/selvora-touch-detail',
    page: lazyPage(() => import('./home/touch/discover-pages.tsx'), 'HomeDiscoverDetailPage'),
  },
  {
    name: '/article-detail',
    page: lazyPage(() => import('./article/article-page.tsx'), 'ArticleDetailPage'),
  },
  {
    name: '/activity-report',
    page: lazyPage(() => import('./home/reports/activity-report-page.tsx'), 'ActivityReportPage'),
  },
  {
    name: '/live-program',
    page: lazyPage(() => import('./watch/program/live-program-page.tsx'), 'LiveProgramPage'),
  },
  {
    name: '/service-placeholder',
    page: lazyPage(() => import('./services/placeholder-page.tsx'), 'ServicePlaceholderPage'),
  },
  {
    name: '/tavrin-interactions',
    page: lazyPage(
      () => import('./community/recommend/activity-list-page.tsx'),
      'InteractionActivityListPage',
    ),
  },
  {
    name: '/tavrin-lottery',
    page: lazyPage(() => import('./community/activities/lottery/lottery-page.tsx'), 'TavrinLotteryPage'),
  },
  {
    name: '/tavrin-lottery-prizes',
    account: true,
    page: lazyPage(() => import('./community/activities/lottery/prizes-page.tsx'), 'LotteryPrizesPage'),
  },
  {
    name: '/tavrin-quiz',
    page: lazyPage(() => import('./community/activities/papers/paper-list-page.tsx'), 'TavrinQuizPage'),
  },
  {
    name: '/tavrin-quiz-play',
    page: lazyPage(() => import('./community/activities/papers/play/play-page.tsx'), 'TavrinQuizPlayPage'),
  },
  {
    name: '/tavrin-quiz-records',
    account: true,
    page: lazyPage(() => import('./community/activities/quizzes/records-page.tsx'), 'QuizRecordsPage'),
  },
  {
    name: '/tavrin-quiz-review',
    page: lazyPage(() => import('./community/activities/quizzes/review-page.tsx'), 'QuizReviewPage'),
  },
  {
    name: '/tavrin-vote',
    page: lazyPage(() => import('./community/activities/votes/vote-page.tsx'), 'TavrinVotePage'),
  },
  {
    name: '/tavrin-vote-detail',
    page: lazyPage(() => import('./community/activities/votes/vote-detail-page.tsx'), 'VoteDetailPage'),
  },
  {
    name: '/tavrin-vote-records',
    account: true,
    page: lazyPage(() => import('./community/activities/votes/vote-records-page.tsx'), 'VoteRecordsPage'),
  },
  {
    name: '/tavrin-survey',
    page: lazyPage(() => import('./community/activities/papers/paper-list-page.tsx'), 'TourismSurveyPage'),
  },
  {
    name: '/tavrin-survey-fill',
    page: lazyPage(() => import('./community/activities/surveys/fill-page.tsx'), 'TourismSurveyFillPage'),
  },
  {
    name: '/tavrin-survey-mine',
    account: true,
    page: lazyPage(() => import('./community/activities/surveys/mine-page.tsx'), 'SurveyMinePage'),
  },
  {
    name: '/tavrin-survey-record',
    account: true,
    page: lazyPage(() => import('./community/activities/surveys/record-page.tsx'), 'SurveyRecordPage'),
  },
  {
    name: '/tavrin-feed',
    page: lazyPage(() => import('./community/recommend/feed-list-page.tsx'), 'CircleFeedListPage'),
  },
  {
    name: '/tavrin-image-preview',
    page: lazyPage(() => import('./ui/pictures/image-preview-page.tsx'), 'FeedImagePreviewPage'),
  },
  {
    name: '/tavrin-snapshot-topics',
    page: lazyPage(() => import('./community/snapshots/topics/topic-list-page.tsx'), 'SnapshotTopicListPage'),
  },
  {
    name: '/tavrin-snapshot-detail',
    page: lazyPage(() => import('./community/snapshots/detail-page.tsx'), 'SnapshotDetailPage'),
  },
  {
    name: '/tavrin-snapshot-comments',
    page: lazyPage(() => import('./community/snapshots/comments/comments-page.tsx'), 'SnapshotCommentsPage'),
  },
  {
    name: '/tavrin-snapshot-author',
    page: lazyPage(() => import('./community/snapshots/author-page.tsx'), 'SnapshotAuthorPage'),
  },
  {
    name: '/tavrin-snapshot-topic',
    page: lazyPage(() => import('./community/snapshots/topics/topic-feed-page.tsx'), 'SnapshotTopicFeedPage'),
  },
  {
    name: '/tavrin-snapshot-publish',
    account: true,
    page: lazyPage(() => import('./community/snapshots/composer/publish-page.tsx'), 'SnapshotPublishPage'),
    motion: 'up',
  },
  {
    name: '/tavrin-snapshot-mine',
    account: true,
    page: lazyPage(() => import('./community/snapshots/mine/my-snapshots-page.tsx'), 'SnapshotMinePage'),
  },
  {
    name: '/tavrin-snapshot-mine-preview',
    account: true,
    page: lazyPage(() => import('./community/snapshots/mine/preview-page.tsx'), 'SnapshotMinePreviewPage'),
  },
  {
    name: '/tavrin-snapshot-drafts',
    account: true,
    page: lazyPage(() => import('./community/snapshots/mine/drafts-page.tsx'), 'SnapshotDraftsPage'),
  },
  {
    name: '/tavrin-tip-detail',
    page: lazyPage(() => import('./community/tips/detail/detail-page.tsx'), 'TipReportDetailPage'),
  },
  {
    name: '/tavrin-tip-progress',
    page: lazyPage(() => import('./community/tips/follow-up/progress-page.tsx'), 'TipReportProgressPage'),
  },
  {
    name: '/tavrin-tip-supplement',
    account: true,
    page: lazyPage(() => import('./community/tips/follow-up/supplement-page.tsx'), 'TipSupplementPage'),
  },
  {
    name: '/tavrin-tip-submit',
    account: true,
    page: lazyPage(() => import('./community/tips/submit/submit-page.tsx'), 'TipReportSubmitPage'),
  },
  {
    name: '/tavrin-tip-my-reports',
    account: true,
    page: lazyPage(() => import('./community/tips/my-tips-page.tsx'), 'TipMyReportsPage'),
  },
  {
    name: '/tavrin-interest-circle-detail',
    page: lazyPage(
      () => import('./community/circles/detail/circle-detail-page.tsx'),
      'InterestCircleDetailPage',
    ),
  },
  {
    name: '/tavrin-interest-my-circles',
    account: true,
    page: lazyPage(
      () => import('./community/circles/lists/mine-circles-page.tsx'),
      'InterestMineCirclesPage',
    ),
  },
  {
    name: '/tavrin-interest-discover',
    page: lazyPage(() => import('./community/circles/lists/circle-list-page.tsx'), 'InterestCircleListPage'),
  },
  {
    name: '/tavrin-interest-create-circle',
    account: true,
    page: lazyPage(
      () => import('./community/circles/create/create-circle-page.tsx'),
      'InterestCreateCirclePage',
    ),
  },
  {
    name: '/tavrin-interest-compose',
    account: true,
    page: lazyPage(() => import('./community/circles/writing/compose-page.tsx'), 'InterestComposePage'),
  },
  {
    name: '/tavrin-interest-comments',
    page: lazyPage(() => import('./community/circles/writing/comments-page.tsx'), 'InterestCommentsPage'),
  },
  {
    name: '/selvora-hao-account',
    page: lazyPage(() => import('./home/creators/account/account-page.tsx'), 'SelvoraHaoAccountPage'),
  },
  {
    name: '/selvora-hao-recommend',
    page: lazyPage(() => import('./home/creators/lists/account-list-pages.tsx'), 'SelvoraHaoRecommendPage'),
  },
  {
    name: '/selvora-hao-manage',
    page: lazyPage(() => import('./home/creators/lists/account-list-pages.tsx'), 'SelvoraHaoManagePage'),
  },
  {
    name: '/selvora-hao-studio',
    account: true,
    page: lazyPage(
      () => import('./home/creators/application/studio/studio-page.tsx'),
      'SelvoraHaoStudioPage',
    ),
  },
  {
    name: '/selvora-hao-search',
    page: lazyPage(() => import('./home/creators/lists/catalogue-pages.tsx'), 'SelvoraHaoSearchPage'),
  },
  {
    name: '/selvora-hao-list',
    page: lazyPage(() => import('./home/creators/lists/catalogue-pages.tsx'), 'SelvoraHaoListPage'),
  },
  {
    name: '/selvora-hao-apply',
    account: true,
    page: lazyPage(() => import('./home/creators/application/type/type-page.tsx'), 'SelvoraHaoApplyTypePage'),
  },
  {
    name: '/login',
    page: lazyPage(() => import('./account/sign-in/login-page.tsx'), 'LoginPage'),
    motion: 'up',
  },
  {
    name: '/reset-password',
    page: lazyPage(() => import('./account/new-password/reset-password-page.tsx'), 'ResetPasswordPage'),
  },
  {
    name: '/delete-account',
    account: true,
    page: lazyPage(() => import('./account/security/delete-account-risk-page.tsx'), 'DeleteAccountRiskPage'),
  },
  {
    name: '/delete-account-verify',
    account: true,
    page: lazyPage(
      () => import('./account/security/delete-account-verify-page.tsx'),
      'DeleteAccountVerifyPage',
    ),
  },
  {
    name: '/mine-settings',
    page: lazyPage(() => import('./me/settings/settings-page.tsx'), 'MineSettingsPage'),
  },
  {
    name: '/mine-message-notice',
    page: lazyPage(() => import('./me/notice-settings/notice-settings-page.tsx'), 'MineMessageNoticePage'),
  },
  {
    name: '/mine-language',
    page: lazyPage(() => import('./me/settings/language-page.tsx'), 'MineLanguagePage'),
  },
  {
    name: '/mine-account-security',
    account: true,
    page: lazyPage(() => import('./account/security/account-security-page.tsx'), 'MineAccountSecurityPage'),
  },
  { name: '/mine-about', page: lazyPage(() => import('./me/about/about-page.tsx'), 'MineAboutPage') },
  {
    name: '/mine-feedback',
    account: true,
    page: lazyPage(() => import('./me/feedback/feedback-page.tsx'), 'MineFeedbackPage'),
  },
  {
    name: '/mine-feedback-records',
    account: true,
    page: lazyPage(() => import('./me/feedback/records-page.tsx'), 'MineFeedbackRecordsPage'),
  },
  {
    name: '/mine-follows',
    account: true,
    page: lazyPage(() => import('./me/follows/follows-page.tsx'), 'MineFollowsPage'),
  },
  {
    name: '/mine-favorites',
    account: true,
    page: lazyPage(() => import('./me/favorites/favorites-page.tsx'), 'MineFavoritesPage'),
  },
  {
    name: '/mine-history',
    account: true,
    page: lazyPage(() => import('./me/history/history-page.tsx'), 'MineHistoryPage'),
  },
  {
    name: '/mine-likes',
    account: true,
    page: lazyPage(() => import('./me/likes/likes-page.tsx'), 'MineLikesPage'),
  },
  { name: '/mine-help', page: lazyPage(() => import('./me/help/help-page.tsx'), 'MineHelpPage') },
  {
    name: '/mine-comments',
    account: true,
    page: lazyPage(() => import('./me/comments/comments-page.tsx'), 'MineCommentsPage'),
  },
  {
    name: '/mine-appointments',
    account: true,
    page: lazyPage(() => import('./me/reservations/reservations-page.tsx'), 'MineAppointmentsPage'),
  },
  {
    name: '/mine-profile-edit',
    account: true,
    page: lazyPage(() => import('./me/profile/profile-edit-page.tsx'), 'MineProfileEditPage'),
  },
  {
    name: '/mine-section',
    account: true,
    page: lazyPage(() => import('./me/sections/section-page.tsx'), 'MineSectionPage'),
  },
  {
    name: '/mine-messages',
    account: true,
    page: lazyPage(() => import('./me/messages/messages-page.tsx'), 'MineMessagesPage'),
  },
  {
    name: '/mine-points',
    account: true,
    page: lazyPage(() => import('./me/points/points-page.tsx'), 'MinePointsPage'),
  },
  {
    name: '/mine-coupons',
    account: true,
    page: lazyPage(() => import('./me/coupons/coupon-page.tsx'), 'MineCouponPage'),
  },
  {
    name: '/mine-orders',
    account: true,
    page: lazyPage(() => import('./me/orders/order-page.tsx'), 'MineOrderPage'),
  },
  {
    name: '/mine-order-detail',
    account: true,
    page: lazyPage(() => import('./me/orders/order-detail-page.tsx'), 'MineOrderDetailPage'),
  },
  {
    name: '/favorites-nav',
    page: lazyPage(() => import('./me/favorites/favorites-nav-page.tsx'), 'FavoritesNavPage'),
  },
]
