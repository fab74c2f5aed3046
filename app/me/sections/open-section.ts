import { LoginGuard } from '../../account/login-guard.ts'

/** The sections that have a page of their own. */
export const sectionRoutes = new Map([
  ['follows', '/mine-follows'],
  ['favorites', '/mine-favorites'],
  ['history', '/mine-history'],
  ['comments', '/mine-comments'],
  ['likes', '/mine-likes'],
  ['help', '/mine-help'],
  ['reservations', '/mine-appointments'],
  ['messages', '/mine-messages'],
  ['points', '/mine-points'],
])

/** Opens a section of the user centre and ends when it has closed. Only the help is open to guests. */
export function openSection(key: string) {
  const route = sectionRoutes.get(key)
  return LoginGuard.open(route ?? '/mine-section', route ? undefined : key, { requireLogin: key !== 'help' })
}

export const openProfileEdit = () => LoginGuard.open('/mine-profile-edit')
