/*
 * Two buttons open the album page, one with a usable column and one without.
 */
import { openLeaderAlbum } from './open-leader-album.ts'

export const Album = () => (
  <button onClick={() => openLeaderAlbum({ title: '林望舒', id: '3101' })}>Open</button>
)

export const WithoutColumn = () => (
  <button onClick={() => openLeaderAlbum({ title: '林望舒', id: '0' })}>Open</button>
)
