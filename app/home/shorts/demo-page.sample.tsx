/*
 * Builds two sample buttons that push the video demo route, each with its own fixed id.
 */
import { QvNavigator } from '../../core/navigator/navigator.ts'

const opener = (id: string) => () => (
  <button onClick={() => void QvNavigator.push('/home-video-demo', { id })}>/home-video-demo {id}</button>
)

export const Clip = opener('video_surfing')
export const Unknown = opener('')
