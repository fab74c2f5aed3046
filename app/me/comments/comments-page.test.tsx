/*
 * Runs the comments page in a browser, from the empty default list to folding, replies and
 * deletion. showWith replaces only the fetch of the list, so replies and deletions still go
 * through the real repository and its storage.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvStorage } from '../../core/storage.ts'
import { commentCatalogue } from './comment-catalogue.ts'
import { MineCommentsPage } from './comments-page.tsx'
import { MineCommentRepository } from './mine-comment-repository.ts'

const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })
const sees = (words: string | RegExp) => expect.element(page.getByText(words).last()).toBeVisible()
const showWith = (items = commentCatalogue()) =>
  show(<MineCommentsPage fetch={async () => ({ items, hasMore: false })} />)

test('the list is empty under every tab, with nothing to manage', async () => {
  await show(<MineCommentsPage />)
  await sees('暂无评论')
  await page.getByRole('tab', { name: '审核中' }).click()
  await sees('暂无审核中的评论')
  expect(button('管理').query()).toBeNull()
})

test('four lines fold, and three do not', async () => {
  const [first, second] = commentCatalogue()
  await showWith([
    { ...first!, content: '一\n二\n三' },
    { ...second!, content: '一\n二\n三\n四' },
  ])
  await sees('展开')
  const heights = () => [...document.querySelectorAll('article p')].map((words) => words.clientHeight)
  // At 22 pixels a line, 66 is three lines: the first text fits, and the second is cut from its
  // 88.
  expect(heights()).toEqual([66, 66])
  await button('展开').click()
  await sees('收起')
  expect(heights()).toEqual([66, 88])
})

test('replies show in a sheet; deleted comments are remembered, and the last one ends manage mode', async () => {
  await QvStorage.init()
  // Stored data of the wrong shape: an object instead of an array. It has to be read as an empty
  // list, or the arcade replies opened below would count as removed.
  await QvStorage.set('mine_comment_removed_', '{"comment_arcade":true}')
  await showWith([...commentCatalogue().slice(0, 2), { ...commentCatalogue()[3]!, id: 'unknown' }])
  await button('更多').nth(1).click()
  await button('删除评论').click()
  await sees('确定删除这条评论吗？')
  await button('删除').click()
  await expect.poll(() => button('更多').elements().length).toBe(2)
  expect(await MineCommentRepository.fetchReplies('comment_highway')).toEqual([])

  await page.getByText('查看回复（3）').click()
  await sees('傍晚亮灯以后最好看。')
  QvNavigator.pop()

  await button('管理').click()
  // The button that opened the sheet before now only selects its card.
  await page.getByText('查看回复（3）').click()
  await page.getByText(/海湾日落刷屏/).click()
  await sees('已选 2 条')
  await button('删除').click()
  await sees('确定删除选中的 2 条评论吗？')
  // The manage bar has a button of the same name; the last one belongs to the dialog.
  await button('删除').last().click()
  await sees('暂无评论')
  expect(page.getByRole('checkbox').query()).toBeNull()
  // Ids stand in the order of deletion, and unknown is absent because the catalogue does not have
  // it.
  expect(QvStorage.get('mine_comment_removed_', 'text')).toBe('["comment_highway","comment_arcade"]')
})
