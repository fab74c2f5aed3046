import { QvNavigator } from '../../core/navigator/navigator.ts'
import type { DiscoverItem } from './discover-mock.ts'

export interface DiscoverListArguments {
  categoryId: string
}

export interface DiscoverDetailArguments {
  id: string
}

export async function openDiscoverItem({ id, action, target }: DiscoverItem) {
  if (action === 'list') {
    const list: DiscoverListArguments = { categoryId: target || id }
    await QvNavigator.push('/selvora-touch-list', list, { again: true })
  } else if (action !== 'section') {
    await QvNavigator.push('/selvora-touch-detail', { id } satisfies DiscoverDetailArguments)
  }
}
