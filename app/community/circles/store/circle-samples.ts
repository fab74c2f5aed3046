/*
 * Builds the circles, posts and comments that the in-memory store starts from, and the helpers
 * that the store uses to make further posts and authors. `circleSamples` first makes the circles
 * and indexes them by id, then the posts, which look up their circle there to take over its id and
 * name. Samples and newly written posts both go through `interestPost`, so they get their circle
 * and media type by the same rules.
 */
import { circlePost, defaultAvatar, type CirclePost, type CircleUser } from '../../posts/circle-post.ts'
import { interestCircle, type InterestCircle } from '../interest-circle.ts'

type InterestFeedMediaType = 'none' | 'image' | 'video'

/** A post that was written into a circle on this phone. The server's are plain `CirclePost`s. */
export interface InterestFeedPost extends CirclePost {
  circleId: string
  circleName: string
  mediaType: InterestFeedMediaType
  /** Such as 00:36. */
  videoDuration?: string
}

export interface InterestComment {
  author: CircleUser
  text: string
  createdAt: Date
}

const cover = (name: string) => `assets/images/interest_circle/circle_${name}.jpg`

export const beachCover = cover('island_beach')

/**
 * The composer offers the first two of these as its demo pictures, so the order matters there too.
 */
export const samplePostPictures = [beachCover, cover('coast_walk'), cover('photo')]

export const circleAuthor = (id: string, name: string): CircleUser => ({ id, name, avatar: defaultAvatar })

export function interestPost(
  circle: InterestCircle,
  told: Pick<CirclePost, 'id' | 'author'> & Partial<InterestFeedPost>,
): InterestFeedPost {
  // Pictures win over a video when a post has both. An empty picture list or a video address of
  // only spaces counts as having none.
  const mediaType = told.imageUrls?.length ? 'image' : told.videoUrl?.trim() ? 'video' : 'none'
  // `told` comes last, so a caller may replace the category and the location label.
  const post = circlePost({ categoryId: 'interest', locationLabel: circle.name, ...told })
  // These three come after the spread: whatever `told` says about them, they follow from the
  // circle and from the media present.
  return { ...post, circleId: circle.id, circleName: circle.name, mediaType }
}

function sampleCircles() {
  // `told` is spread last, so it adds to the positional values and would win over them.
  const circle = (
    id: string,
    name: string,
    intro: string,
    picture: string,
    memberCount: number,
    told?: Partial<InterestCircle>,
  ) => interestCircle({ id, name, intro, coverUrl: cover(picture), memberCount, ...told })
  // Both helpers also mark the circle as joined. A circle below that uses neither is given no
  // membership, so the samples hold some that the user can still join.
  const today = (todayNewPosts: number) => ({ joined: true, todayNewPosts })
  const latest = (latestPostTitle: string) => ({ joined: true, latestPostTitle })
  return [
    circle('c_island', '海岛打卡', '把每一片海都走一遍', 'island_beach', 12_000, {
      ...today(26),
      createdByMe: true,
      avatarUrl: cover('coast_walk'),
      postCount: 3268,
      announcement: '本周主题是日落：带上地点发布，请不要翻越礁石区的护栏。',
    }),
    circle('c_parent', '亲子时光', '周末带娃去哪儿', 'parent', 8600, today(12)),
    circle('c_rainforest', '雨林观察', '只看不摘，只拍不扰', 'rainforest', 6800, today(8)),
    circle('c_coast_walk', '海岸漫步', '沿着海走，走到哪儿算哪儿', 'coast_walk', 4200, today(5)),
    circle('c_business', '港口创业圈', '政策、航线和生意经', 'business', 3200),
    circle('c_food', '寻味小吃', '巷子深处的好味道', 'food', 5600),
    circle('c_hiking', '山野徒步', '路线、装备和同行的人', 'hiking', 4200),
    circle('c_photo', '胶片慢拍', '一卷三十六张，张张算数', 'photo', 2800),
    circle('c_mine_photo', '城市摄影', '记录这座城的光', 'photo', 2386, {
      ...latest('台风前的粉紫色天空'),
      isAdmin: true,
    }),
    circle('c_mine_hike', '周末登山队', '每周一座小山', 'hiking', 1268, latest('四点半出发看云海')),
    circle('c_mine_food', '家常菜研究所', '今晚吃什么', 'food', 3520, latest('椰子鸡不加一滴水')),
    circle('c_mine_family', '全家去郊游', '老少都走得动的路线', 'parent', 986, latest('荔枝园开园了')),
    circle('c_mine_cycle', '环岛骑行', '顺风逆风都要骑', 'coast_walk', 1652, latest('风车海岸补给点')),
    circle('c_mine_read', '海边读书会', '一月一本，慢慢读', 'island_beach', 768, latest('本月共读到第六章')),
  ]
}

/** The circles, posts and comments that a session begins with, each by its id; their ages count from now. */
export function circleSamples() {
  // Counts back from the moment of the call: `ago(600)` is ten minutes earlier.
  const ago = (seconds: number) => new Date(Date.now() - seconds * 1000)
  const circles = new Map(sampleCircles().map((circle) => [circle.id, circle]))
  // Posts go to `c_island` unless `circleId` says otherwise. The id must be among the sample
  // circles: an unknown one fails at once, when `interestPost` reads the circle's name. The pair
  // holds likes, then comments.
  const post = (
    id: string,
    author: CircleUser,
    age: number,
    [likeCount, commentCount]: [number, number],
    content: string,
    { circleId = 'c_island', ...told }: Partial<InterestFeedPost> = {},
  ) =>
    interestPost(circles.get(circleId)!, {
      id,
      author,
      createdAt: ago(age),
      likeCount,
      commentCount,
      content,
      ...told,
    })
  const [surfer, walker, mother, cook] = [
    circleAuthor('u_surfer', '浪里小满'),
    circleAuthor('u_walker', '海边散步的人'),
    circleAuthor('u_mother', '两个果果的妈'),
    circleAuthor('u_cook', '阿婆的灶台'),
  ]
  // The ten generated posts run from 3 to 12 hours old, with likes falling from 83 to 20 and
  // comments rising from 0 to 9. Those with an even `i` carry a picture; the others have an empty
  // list and so the media type `none`.
  const posts = [
    post('p1', surfer, 600, [128, 16], '今天的浪刚刚好，录了一小段。', {
      videoUrl: '/media/news/clip-1.mp4',
      videoCover: beachCover,
      videoDuration: '00:36',
    }),
    post('p2', walker, 2100, [126, 28], '从沙滩走到灯塔，再拐进老街，一下午刚好。', {
      imageUrls: samplePostPictures,
    }),
    post('p3', mother, 3600, [89, 16], '上午公园，下午赶海，晚上八点全员睡着。', {
      circleId: 'c_parent',
      imageUrls: [cover('parent'), beachCover, cover('rainforest')],
    }),
    post('p_island_food', cook, 2100, [86, 12], '看完海别急着走，码头边的粉汤值得排队。', {
      imageUrls: [cover('food'), cover('business'), beachCover],
    }),
    post('p_island_note', walker, 3600, [32, 8], '明天傍晚五点半退大潮，想看礁石的别错过。'),
    ...Array.from({ length: 10 }, (_, i) =>
      post(
        `p_island_extra_${i}`,
        circleAuthor(`u_extra_${i}`, `海岛旅人${i + 1}`),
        (i + 3) * 3600,
        [83 - 7 * i, i],
        `环岛公路第 ${i + 1} 站，把当天的风和光线记下来。`,
        { imageUrls: i % 2 ? [] : [beachCover] },
      ),
    ),
  ]
  // The maps are new on each call, so a store may add to its own without changing another's. A
  // post's `commentCount` is a set figure and isn't worked out from `comments`.
  return {
    circles,
    posts: new Map(posts.map((one) => [one.id, one])),
    comments: new Map<string, InterestComment[]>([
      ['p1', [{ author: walker, text: '这是哪片海？周末也想去试试。', createdAt: ago(300) }]],
    ]),
  }
}
