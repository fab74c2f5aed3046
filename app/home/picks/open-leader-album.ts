/*
 * Opens the album page with typed arguments, which the page checks again itself.
 */
import { QvNavigator } from '../../core/navigator/navigator.ts'

export interface LeaderAlbumArguments {
  title: string
  /** The leader's column. */
  id: string
}

export const openLeaderAlbum = (album: LeaderAlbumArguments) =>
  void QvNavigator.push('/home-leader-album', album)
