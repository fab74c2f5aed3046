/*
 * Fixes how loosely shaped server records become posts, and how attachments are read from and
 * written to JSON. The readers are expected to replace or skip bad values rather than throw, with
 * one exception: a page whose envelope is broken.
 */
import { expect, test } from 'vitest'
import { CircleImageInfo, parseSnapshotAttachJson, writeAttachJson } from './attachments.ts'
import { defaultAvatar, parseSnapshotArticle, parseSnapshotArticlesPage } from './circle-post.ts'

// Each pair holds raw fields and the part of the post they must lead to. Counts are cut to whole
// numbers and never fall below zero, so 12.9 gives 12 and -3 gives 0. The text 'null' counts as no
// name. A time without a zone is read as eight hours ahead of UTC, so 08:00 becomes midnight.
test.each([
  [
    { approveCnt: '12', viewCnt: 12.9, dissCnt: -3 },
    { likeCount: 12, viewCount: 12, commentCount: 0 },
  ],
  [
    { likeStaus: '1', likeStatus: '0', isFav: 0, isFavorited: 'YES' },
    { isLiked: true, isFavorited: true },
  ],
  [
    { authorAvastar: '/a.png', pubAuthor: 'null' },
    { author: { id: '7', name: '用户', avatar: defaultAvatar } },
  ],
  [{ pubDate: '2025-03-01 08:00:00' }, { createdAt: new Date('2025-03-01T00:00:00Z') }],
  [
    { grpName: ' ', groupName: '海岛' },
    { locationLabel: '海岛', categoryId: 'snapshot' },
  ],
  [
    { atype: '圈子动态', grpName: '海岛', attachJson: '{"location":{"address":"老街"}}' },
    { locationLabel: '老街', categoryId: 'recommend' },
  ],
  [
    { content: {}, shareLink: 'javascript:1', attachJson: '{' },
    { content: '', shareLink: undefined, images: [] },
  ],
])('the record %j is read tolerantly', (record, post) => {
  expect(parseSnapshotArticle({ id: 7, ...record })).toMatchObject(post)
})

test('a page skips what is no post, and only a broken envelope fails', () => {
  // Only the last entry has a usable id; the others are skipped without spoiling the page.
  const records = [{ id: 'null' }, 5, null, { id: 1 }]
  const read = (result: unknown) => parseSnapshotArticlesPage({ result }, 'interest', 1)
  // Page 2 of 3 leaves more to load, and the number may come as text.
  expect(read({ records, current: '2', pages: 3 })).toMatchObject({
    items: [{ id: '1', categoryId: 'interest' }],
    page: 2,
    hasMore: true,
  })
  expect(read({ records: 'none' })).toMatchObject({ items: [], hasMore: false })
  expect(() => read([])).toThrow('随手拍列表缺少 result')
})

// The first video has no web address, so the second is taken; its poster 'x' is none either, so
// `coverUrl` supplies the cover. The width of 0 is dropped while the ratio stays.
test('attachments are read in all their shapes', () => {
  expect(
    parseSnapshotAttachJson({
      img: [' assets/a.jpg ', { src: 'HTTP://h/b.jpg', width: 0, ratio: '1.5' }, { url: 'c.jpg' }, 4],
      video: [{ url: 'local.mp4' }, { path: 'https://h/v.mp4', poster: 'x', coverUrl: 'https://h/v.jpg' }],
    }),
  ).toEqual({
    images: [{ url: 'assets/a.jpg' }, { url: 'HTTP://h/b.jpg', ratio: 1.5 }],
    videoUrl: 'https://h/v.mp4',
    videoCover: 'https://h/v.jpg',
  })
  expect(parseSnapshotAttachJson('{"video":"https://h/v.mp4"}').videoUrl).toBe('https://h/v.mp4')
  // `toEqual` ignores undefined fields, so an empty image list is all that has to be there.
  for (const nothing of ['', '[]', '{', 3]) expect(parseSnapshotAttachJson(nothing)).toEqual({ images: [] })
})

// Comparing the whole text also fixes the order of the keys and which are left out: a height of 0
// removes both height and ratio, and a blank poster goes too.
test('attachments are written as the server keeps them', () => {
  const images = [
    { url: 'a', width: 1000, height: 750 },
    CircleImageInfo.fromUpload({ url: 'b', width: 9, height: 0 }),
  ]
  expect(writeAttachJson(images, [{ url: 'v', poster: ' ' }])).toBe(
    '{"img":[{"url":"a","width":1000,"height":750,"ratio":1.3333},{"url":"b","width":9}],"video":[{"url":"v"}]}',
  )
})
