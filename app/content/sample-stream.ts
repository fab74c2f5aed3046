/** The stream of a built-in programme, at the API server. */
export const sampleStream = (scene: string) => `/films/${scene}/live/wide/live.m3u8`

/** The film of a built-in replay. */
export const sampleFilm = (scene: string) => `/films/${scene}/live/wide/600.mp4`
