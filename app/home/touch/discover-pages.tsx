import { useArguments } from '../../core/navigator/navigator-view.tsx'
import { fieldText } from '../../core/server/fields.ts'
import { ContentEmpty } from '../../ui/status/content-status.tsx'
import { Page } from '../../ui/page/page.tsx'
import { Picture } from '../../ui/picture.tsx'
import { HomeDiscoverMock, type DiscoverItem } from './discover-mock.ts'
import css from './discover-pages.module.css'
import {
  openDiscoverItem,
  type DiscoverDetailArguments,
  type DiscoverListArguments,
} from './open-discover.ts'

const background = '#f6f8fb'
const playIcon = '/assets/home_redesign/selvora_touch/icons/play_circle.svg'

export const HomeDiscoverListPage = () => (
  <DiscoverList categoryId={fieldText(useArguments<DiscoverListArguments>().categoryId)} />
)

export const HomeDiscoverDetailPage = () => (
  <DiscoverDetail id={fieldText(useArguments<DiscoverDetailArguments>().id)} />
)

/** One category of the catalogue. */
export function DiscoverList({ categoryId = '' }: Partial<DiscoverListArguments>) {
  const items = HomeDiscoverMock.byCategory(categoryId)
  return (
    <Page title={HomeDiscoverMock.categoryName(categoryId)} background={background}>
      {items.length ? (
        <div className={css.list} lang="en">
          {items.map((item) => (
            <ListCard key={item.id} item={item} onTap={() => void openDiscoverItem(item)} />
          ))}
        </div>
      ) : (
        <ContentEmpty>Nothing in this section yet.</ContentEmpty>
      )}
    </Page>
  )
}

function ListCard({ item, onTap }: { item: DiscoverItem; onTap: () => void }) {
  const { type, tag, title, subtitle, duration } = item
  return (
    <button className={css.card} onClick={onTap}>
      <Cover item={item} className={css.thumb} />
      <span className={css.words}>
        {tag && <span className={css.tag}>{tag}</span>}
        <b>{title}</b>
        {subtitle && <small>{subtitle}</small>}
        {type === 'video' && (
          <small className={css.length}>
            <img src={playIcon} width={16} height={16} alt="Video" />
            {duration}
          </small>
        )}
      </span>
    </button>
  )
}

/** One item of the catalogue. */
export function DiscoverDetail({ id = '' }: Partial<DiscoverDetailArguments>) {
  const item = HomeDiscoverMock.byId(id)
  return (
    <Page title={item?.title ?? 'Discover'} background={background}>
      {item ? <Story item={item} /> : <ContentEmpty>This story is not available.</ContentEmpty>}
    </Page>
  )
}

function Story({ item }: { item: DiscoverItem }) {
  const { type, tag, title, subtitle, speciesCount, duration } = item
  return (
    <article className={css.story} lang="en">
      <Cover item={item} className={css.wide} />
      <div>
        {tag && <p className={css.tag}>{tag}</p>}
        <h2>{title}</h2>
        {subtitle && <p className={css.subtitle}>{subtitle}</p>}
        {speciesCount !== undefined && (
          <p className={css.count}>{speciesCount.toLocaleString('en')} species</p>
        )}
        {type === 'video' && (
          <>
            <p className={css.unplayable}>This video can’t be played yet.</p>
            {duration && <small className={css.length}>Preview length {duration}</small>}
          </>
        )}
      </div>
    </article>
  )
}

const Cover = ({ item: { image, alignment }, className }: { item: DiscoverItem; className?: string }) =>
  image && (
    <span className={className}>
      <Picture source={image} style={{ objectPosition: alignment }} />
    </span>
  )
