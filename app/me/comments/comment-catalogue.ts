/*
 * Builds four sample comments, three published and one under review, with their articles and
 * replies. Each call makes new objects and works out the times again from the current day. The ids
 * matter beyond display: the repository finds replies by them and records a deletion only for an
 * id listed here.
 */
import { daysAgoAt } from '../../core/formats/days.ts'
import type { MineComment } from './mine-comment.ts'

/** The comments that the app knows by itself. */
export function commentCatalogue(): MineComment[] {
  // Newest first, and named so that the first entry can serve as latestReply too. That field is
  // given by hand and not derived from the order: the highway replies below run from 19:05 to
  // 20:18, oldest first.
  const arcadeReplies = [
    { author: '老街阿婆茶', text: '欢迎常回来，二楼的窗花也照原样修好了。', time: daysAgoAt(0, 11, 2) },
    { author: '阿澜爱拍照', text: '傍晚亮灯以后最好看。', time: daysAgoAt(1, 16, 20) },
    { author: '海风慢慢', text: '那家糖水铺还在，味道没变。', time: daysAgoAt(1, 9, 40) },
  ]
  // Only the arcade comment has a latestReply, so it alone gets a preview on its card; the highway
  // comment shows just its count of 2.
  return [
    {
      id: 'comment_arcade',
      content:
        '小时候外婆常牵着我从这条街走过，下雨天也不用打伞。这次修缮没有把它变成千篇一律的商业街，老招牌、木窗和街角的糖水铺都留了下来，街坊也还住在楼上。希望更多老街能这样被温柔对待。',
      time: daysAgoAt(0, 10, 26),
      status: 'published',
      source: {
        id: 'news_comment_arcade',
        title: '百年骑楼老街修缮完成，烟火气回来了',
        summary: '修旧如旧，六十多栋骑楼重新开门迎客。',
        cover: 'assets/mine/comments/cover_arcade.jpg',
      },
      likeCount: 12,
      replies: arcadeReplies,
      latestReply: arcadeReplies[0],
    },
    {
      id: 'comment_highway',
      content: '上周刚跑完东线，一路都是海，驿站也很干净。',
      time: daysAgoAt(1, 18, 42),
      status: 'published',
      source: {
        id: 'news_comment_highway',
        title: '环岛旅游公路再添八座驿站',
        summary: '串起海湾、灯塔和渔村，沿途都能充电。',
        cover: 'assets/mine/comments/cover_highway.jpg',
      },
      likeCount: 8,
      replies: [
        { author: '追浪的人', text: '西线的日落也值得跑一趟。', time: daysAgoAt(1, 19, 5) },
        { author: '椰林小鹿', text: '请问全程要开几天？', time: daysAgoAt(1, 20, 18) },
      ],
    },
    {
      id: 'comment_rain',
      content: '想带孩子去认认植物，周末有讲解吗？',
      time: daysAgoAt(0, 9, 15),
      status: 'reviewing',
      source: {
        id: 'news_comment_rain',
        title: '跟着护林员走进热带雨林',
        summary: '三公里自然步道向公众开放。',
        cover: 'assets/mine/comments/cover_rainforest.jpg',
      },
      likeCount: 0,
      replies: [],
    },
    {
      id: 'comment_bay',
      content: '每天下班都能看到这片晚霞，真好。',
      time: daysAgoAt(3, 19, 8),
      status: 'published',
      source: {
        id: 'news_comment_bay',
        title: '海湾日落刷屏，市民争相打卡',
        summary: '连日晴好，晚霞染红了整片海面。',
        cover: 'assets/mine/comments/cover_sunset.jpg',
      },
      likeCount: 0,
      replies: [],
    },
  ]
}
