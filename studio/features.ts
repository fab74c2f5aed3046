/*
 * Puts the whole studio together: one `Studio` is handed to each feature in turn, which adds its
 * routes to it. Some modules also add configuration keys or kinds of shared page as soon as they
 * are imported, so an import here does more than name a function.
 */
import { accountRoutes } from './accounts/account-routes.ts'
import { paperRoutes } from './activities/papers.ts'
import { analyticsRoutes } from './analytics.ts'
import { articleRoutes } from './articles/article-routes.ts'
import { assistantRoutes } from './assistant/assistant-routes.ts'
import { channelRoutes } from './channels/channel-routes.ts'
import { circleRoutes } from './community/circles.ts'
import { postRoutes } from './community/post-routes.ts'
import { tipRoutes } from './community/tip-routes.ts'
import { configurationRoutes } from './configuration.ts'
import { creatorRoutes } from './creators/creator-routes.ts'
import { liveListRoutes } from './lives/live-list.ts'
import { liveRoutes } from './lives/lives.ts'
import { slowChannelRoutes } from './lives/slow-channels.ts'
import { roomRoutes } from './lives/rooms.ts'
import { deviceRoutes } from './device.ts'
import { feedbackRoutes } from './feedback/feedback-routes.ts'
import { filmRoutes } from './films/films.ts'
import { soundRoutes } from './films/sounds.ts'
import { uploadRoutes } from './films/uploads.ts'
import { newsRoutes } from './news/news.ts'
import { installerRoutes } from './notices/installer.ts'
import { messageRoutes } from './notices/messages.ts'
import { releaseRoutes } from './notices/releases.ts'
import { addPanoramas } from './panoramas/panoramas.ts'
import { personalRoutes } from './personal/personal-routes.ts'
import { listRadioStations } from './radio/stations.ts'
import { otherAppRoutes } from './services/other-apps.ts'
import { serviceRoutes } from './services/service-routes.ts'
import { listShorts } from './shorts/shorts.ts'
import { tvRoutes } from './tv/tv-channels.ts'
import { socialAppRoutes } from './social-apps.ts'
import { Studio } from './studio.ts'
import { translatorRoutes } from './translator/translator.ts'
import { voteRoutes } from './votes/vote-routes.ts'

/** A studio with every feature's answers; not yet started. */
export function createStudio() {
  // Each call makes a new studio, but tips, follows and feedback live in their modules and are
  // shared by all studios of one process. The device reports are kept per studio, because
  // `deviceRoutes` makes their list itself.
  const studio = new Studio()
  // This can come first although other features add keys, because the configuration is read anew
  // at each request.
  configurationRoutes(studio)
  accountRoutes(studio)
  deviceRoutes(studio)
  analyticsRoutes(studio)
  translatorRoutes(studio)
  filmRoutes(studio)
  soundRoutes(studio)
  uploadRoutes(studio)
  socialAppRoutes(studio)
  newsRoutes(studio)
  // Like `addPanoramas` and `listRadioStations`, this takes no studio, so it adds no routes to
  // this one directly.
  listShorts()
  articleRoutes(studio)
  assistantRoutes(studio)
  addPanoramas()
  personalRoutes(studio)
  messageRoutes(studio)
  feedbackRoutes(studio)
  releaseRoutes(studio)
  installerRoutes(studio)
  voteRoutes(studio)
  postRoutes(studio)
  circleRoutes(studio)
  tipRoutes(studio)
  paperRoutes(studio)
  // Shares the path `/vrk-web/webuser-selfmedia` with `tipRoutes`; the last parts of their routes
  // must stay different.
  creatorRoutes(studio)
  serviceRoutes(studio)
  otherAppRoutes(studio)
  channelRoutes(studio)
  tvRoutes(studio)
  listRadioStations()
  liveRoutes(studio)
  liveListRoutes(studio)
  slowChannelRoutes(studio)
  roomRoutes(studio)
  return studio
}
