/*
 * Draws the home of a creator account from the receipt of an approved application. The page takes
 * the receipt from the repository and passes it on only when it is approved; the view then shows
 * either the cards or a single line. Only the profile card reads the receipt, while the other
 * cards are filled from the constants below. Small helpers draw the icons and the links with a
 * chevron.
 */
import { useState } from 'react'
import type { SelvoraApplyReceipt } from '../../../../account/application/receipt.ts'
import { SelvoraApplySubmitRepository } from '../../../../account/application/submit-repository.ts'
import { Picture } from '../../../../ui/picture.tsx'
import {
  BarButton,
  BottomBar,
  Card,
  CardList,
  Note,
  SelvoraApplyPage,
  TextButton,
} from '../chrome/chrome.tsx'
import { SelvoraApplyChevron } from '../chrome/icons.tsx'
import css from './studio-page.module.css'

/**
 * Covers are found here by their file name and icons by a pattern: the name 'works' loads
 * icon_works.png. A new entry in the lists below needs its picture in this folder.
 */
const assets = '/assets/selvora_hao/studio'
const defaultAvatar = '/assets/home/selvora_hao/coast_evening.png'

/**
 * The values are finished texts, shown without any formatting. The labels are React keys and must
 * differ from each other.
 */
const statistics = [
  { value: '1.26万', label: '阅读/播放' },
  { value: '328', label: '互动' },
  { value: '26', label: '新增粉丝' },
]

/**
 * A badge is a text, so '0' would still be drawn; leave it out to show none.
 */
const tools = [
  { label: '作品管理', icon: 'works' },
  { label: '草稿箱', icon: 'draft', badge: '3' },
  { label: '评论管理', icon: 'comments', badge: '6' },
  { label: '数据分析', icon: 'chart' },
]

/**
 * The cover is also the React key, so two works can't share a picture. The published flag picks
 * both the word and its style.
 */
const works = [
  {
    cover: 'cover_sunset.jpg',
    title: '傍晚六点的海湾，晚霞把归港的渔船染成金色',
    published: true,
    time: '10月16日 12:17',
    stats: '阅读 2,368 · 点赞 128',
  },
  {
    cover: 'cover_street.jpg',
    title: '老街的清晨，从一碗热汤粉开始',
    published: false,
    time: '10月17日 09:20',
    stats: '审核通过后公开展示',
  },
]

const accountRows = [
  { label: '账号资料', icon: 'profile' },
  { label: '认证管理', icon: 'verify' },
]

/** The user's own creator account. All but its name, kind, intro and avatar is a sample, and leads nowhere. */
export function SelvoraHaoStudioPage() {
  // Read on the first render only. A receipt that changes later doesn't reach this page until it
  // is mounted again.
  const [receipt] = useState(() => SelvoraApplySubmitRepository.prepareCurrent())
  // A missing receipt and one in another state both become undefined, which leaves the view a
  // single case to test.
  return <StudioView receipt={receipt?.progress === 'approved' ? receipt : undefined} />
}

/**
 * Takes the receipt as a prop and never asks the repository, so it can be drawn in either state by
 * whoever holds one.
 */
export const StudioView = ({ receipt }: { receipt?: SelvoraApplyReceipt }) => (
  <SelvoraApplyPage title="我的Selvora号" action={<TextButton disabled={!receipt}>主页</TextButton>}>
    {receipt ? (
      <>
        <CardList>
          <Profile receipt={receipt} />
          <Overview />
          <Tools />
          <Works />
          <AccountRows />
        </CardList>
        <BottomBar className={css.bar}>
          <BarButton>
            <Icon name="plus" size={18} />
            发布作品
          </BarButton>
        </BottomBar>
      </>
    ) : (
      <p className={css.none}>暂无已开通的Selvora号</p>
    )}
  </SelvoraApplyPage>
)

/**
 * Any type but 'talent' is labelled as an organisation. The intro is trimmed without a check, so
 * the snapshot has to carry a text, even an empty one; blanks alone show the placeholder.
 */
const Profile = ({ receipt: { snapshot, avatarPath } }: { receipt: SelvoraApplyReceipt }) => (
  <Card>
    <div className={css.row}>
      <span className={css.avatar}>
        <Picture source={avatarPath ?? ''} instead={<img src={defaultAvatar} alt="" />} />
      </span>
      <div className={css.words}>
        <div className={css.nameLine}>
          <h2 className={css.name}>{snapshot.accountName}</h2>
          <span className={css.kind}>{snapshot.type === 'talent' ? '达人号' : '机构号'}</span>
        </div>
        <Note className={css.intro}>{snapshot.intro.trim() || '未填写简介'}</Note>
      </div>
    </div>
    <div className={css.state}>
      <Icon name="status" size={8} />
      <Note>账号状态：正常</Note>
      <More>切换账号</More>
    </div>
  </Card>
)

const Overview = () => (
  <Card title="数据概览" action={<More>近7天 · 详情</More>}>
    <ul className={css.columns}>
      {statistics.map(({ value, label }) => (
        <li key={label}>
          <p className={css.figure}>{value}</p>
          <Note>{label}</Note>
        </li>
      ))}
    </ul>
  </Card>
)

const Tools = () => (
  <Card title="创作管理">
    <ul className={css.columns}>
      {tools.map(({ label, icon, badge }) => (
        <li key={label} className={css.tool}>
          <span className={css.tile}>
            <Icon name={icon} size={22} />
            {badge && <span className={css.badge}>{badge}</span>}
          </span>
          <p>{label}</p>
        </li>
      ))}
    </ul>
  </Card>
)

/**
 * The cover has an empty alt because the title stands beside it, so screen readers pass over the
 * picture.
 */
const Works = () => (
  <Card title="最近作品" action={<More>全部作品</More>}>
    {works.map(({ cover, title, published, time, stats }) => (
      <article key={cover} className={css.work}>
        <img className={css.cover} src={`${assets}/${cover}`} alt="" />
        <div className={css.words}>
          <p>{title}</p>
          <Note>
            <span className={published ? css.published : css.waiting}>{published ? '已发布' : '审核中'}</span>
            {time}
          </Note>
          <Note>{stats}</Note>
        </div>
        <Icon name="more" size={16} />
      </article>
    ))}
  </Card>
)

const AccountRows = () => (
  <Card title="账号管理">
    <ul className={css.accountRows}>
      {accountRows.map(({ label, icon }) => (
        <li key={label}>
          <Icon name={icon} size={20} />
          <span className={css.words}>{label}</span>
          <SelvoraApplyChevron size={14} />
        </li>
      ))}
    </ul>
  </Card>
)

/**
 * The children are typed as one string. A text with a computed part has to be joined first, since
 * JSX would pass the pieces as an array.
 */
const More = ({ children }: { children: string }) => (
  <Note className={css.more}>
    {children}
    <SelvoraApplyChevron size={14} />
  </Note>
)

function Icon({ name, size }: { name: string; size: number }) {
  // The size counts in units of the custom property --px: 22 gives calc(22 * var(--px)). Where
  // that property isn't defined, the browser drops the length and the picture takes its natural
  // size. Both sides are equal, so an icon file that isn't square would be stretched.
  const side = `calc(${size} * var(--px))`
  return <img style={{ width: side, height: side }} src={`${assets}/icon_${name}.png`} alt="" />
}
