import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'

/** Who a video is from: its source, else the broadcaster's own name for its videos. May be empty. */
export const homeVideoSourceLabel = (source: string) =>
  source.trim() || (AppRuntimeConfig.get('short_video_name') ?? '')
