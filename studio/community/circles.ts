/*
 * Keeps the community's circles in memory, read from a text file on import, and serves their
 * lists, details, joining and quitting. Each circle's set of members is the state that the routes
 * share: join and quit change it, and every row and list is worked out from it anew. The module
 * also fills in circleBook, through which the posts learn a circle's name and members without
 * importing this module.
 */
import { forUser, sample, userOf, type Account } from '../accounts/accounts.ts'
import { configuration } from '../configuration.ts'
import { picture } from '../news/article-record.ts'
import { refusal, success, type Studio, type StudioRequest } from '../studio.ts'
import { recordsPage } from './post-routes.ts'
import { circleBook, lines, posts } from './posts.ts'

const base = '/vrk-web/self-media/group'

configuration.allow_user_create_circle = 'true'

const circles = lines('circles.txt').map((line) => {
  const [id = '', name = '', scene = '', count, mark, intro = ''] = line.split(' | ')
  // The owner is a member as well, so an owned circle appears among the joined ones too.
  const members = new Set<Account>(mark === 'joined' || mark === 'owned' ? [sample] : [])
  const owner = mark === 'owned' ? sample : undefined
  circleBook.names.set(id, name)
  // The crowd is the file's count without the members known by account, so that the sum shown
  // starts at that count: 1200 with the sample user inside is 1199 + 1, and a join makes it 1201.
  return {
    id,
    name,
    scene,
    intro,
    members,
    owner,
    crowd: Number(count) - members.size,
    needsApproval: mark === 'approval',
  }
})

type Circle = (typeof circles)[number]

const circleOf = (id?: string) => circles.find((circle) => circle.id === id)

/**
 * Without a user or a circle the answer is false. Members are matched by the account object
 * itself, not by its uid.
 */
const isMember = (circle: Circle | undefined, user?: Account) => !!user && !!circle?.members.has(user)

// Replaces the default, which says no to everyone.
circleBook.isMember = (user, id) => isMember(circleOf(id), user)

function circleRow(request: StudioRequest, circle: Circle) {
  const drawn = (seed: string, width: number, height: number) =>
    `http://${request.headers.host}${picture(circle.scene, seed, width, height)}`
  // `joined` depends on who asks, and articleCnt counts published posts alone, so one under review
  // doesn't raise it.
  return {
    gid: circle.id,
    grpNm: circle.name,
    grpIntro: circle.intro,
    grpCoverUrl: drawn(circle.id, 750, 500),
    grpAvastar: drawn(`${circle.id}-avatar`, 168, 168),
    joined: isMember(circle, userOf(request)),
    memberCnt: circle.crowd + circle.members.size,
    articleCnt: posts.filter((post) => post.circleId === circle.id && post.approveStatus === 1).length,
    grpJoinConfirmSts: circle.needsApproval ? 1 : 0,
  }
}

/**
 * Filters before the page is cut, so the totals count only the circles that belong.
 */
function listed(request: StudioRequest, belongs: (circle: Circle) => boolean) {
  return success({
    result: recordsPage(request, circles.filter(belongs), (circle) => circleRow(request, circle)),
  })
}

/** An answer about the circle that the path names, for users who are its members or not yet. */
const forCircle = (wasMember: boolean, answer: (circle: Circle, user: Account) => string) =>
  forUser(({ params }, user) => {
    const circle = circleOf(params.id)
    if (!circle) return refusal('圈子不存在')
    // One check serves both routes: joining demands that the user is outside, quitting that the
    // user is inside, and the refusal names whichever fails.
    if (isMember(circle, user) !== wasMember) return refusal(wasMember ? '您不在该圈子中' : '您已加入该圈子')
    return success({ result: answer(circle, user) })
  })

export function circleRoutes(studio: Studio) {
  studio.get(`${base}/list`, (request) => listed(request, () => true))
  // A visitor who isn't logged in belongs to no circle and is recommended all of them.
  studio.get(`${base}/recommend/groups`, (request) =>
    listed(request, (circle) => !isMember(circle, userOf(request))),
  )
  studio.get(
    `${base}/joined/list`,
    forUser((request, user) => listed(request, (circle) => isMember(circle, user))),
  )
  studio.get(
    `${base}/my/list`,
    forUser((request, user) => listed(request, ({ owner }) => owner === user)),
  )
  studio.get(`${base}/detail/:id`, (request) => {
    const circle = circleOf(request.params.id)
    // An unknown id is a success with a null result here, whereas join and quit refuse it.
    return success({ result: circle ? circleRow(request, circle) : null })
  })
  studio.get(
    `${base}/join/:id`,
    forCircle(false, (circle, user) => {
      // Returns before the set is touched, so the user stays outside and the member count doesn't
      // move.
      if (circle.needsApproval) return '申请已提交，等待圈主审核'
      circle.members.add(user)
      return '加入成功'
    }),
  )
  studio.get(
    `${base}/quit/:id`,
    forCircle(true, (circle, user) => {
      circle.members.delete(user)
      return '已退出圈子'
    }),
  )
}
