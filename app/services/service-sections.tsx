import { observer } from 'mobx-react-lite'
import type { ComponentType } from 'react'
import { text } from '../core/language.ts'
import { TextButton } from '../ui/status/page-note.tsx'
import { ProgressRing } from '../ui/status/progress-ring.tsx'
import type { ServiceBlock, ServiceSection } from './service-blocks.ts'
import type { ServiceApp } from './service-catalog.ts'
import { ServiceIcon, ServiceIconTile, type ServiceTileProps } from './service-icon-tile.tsx'
import { ServiceAppLauncher } from './service-launcher.ts'
import { ServicePhraseText } from './service-phrases.tsx'
import css from './service-sections.module.css'

/** The card of the recommended apps, four in a row. */
export const RecommendBlock = observer(function RecommendBlock({ block }: { block: ServiceBlock }) {
  return (
    <section className={css.recommended} aria-label={text('推荐', 'Picks')}>
      {block.apps.length ? (
        <Apps apps={block.apps} className={css.icons} Tile={ServiceIconTile} />
      ) : (
        <BlockStatus block={block} onRetry={() => block.load()} />
      )}
    </section>
  )
})

export const CategoryBlock = observer(function CategoryBlock(props: {
  section: ServiceSection
  onRetry: () => void
}) {
  const { id, sname, block } = props.section
  return (
    <section className={css.section} aria-label={sname} data-category={id}>
      <h2 className={css.heading}>{sname}</h2>
      {!block.apps.length ? (
        <BlockStatus block={block} onRetry={props.onRetry} />
      ) : sname === '便民' ? (
        <Apps apps={block.apps} className={css.tiles} Tile={ServiceTileCard} />
      ) : (
        <Apps apps={block.apps} className={css.rows} Tile={ServiceRowCard} />
      )}
    </section>
  )
})

/** In place of a block's apps: why there are none. */
const BlockStatus = observer(function BlockStatus(props: { block: ServiceBlock; onRetry: () => unknown }) {
  const { failure, loaded } = props.block
  if (failure) {
    return (
      <div className={css.failed} role="alert">
        <span>
          {failure === 'network' ? text('网络异常', 'Network error') : text('加载失败', "Couldn't load")}
        </span>
        <TextButton onTap={props.onRetry}>{text('重试', 'Retry')}</TextButton>
      </div>
    )
  }
  if (loaded) return <div className={css.empty}>{text('暂无服务', 'No services yet')}</div>
  return (
    <div className={css.waiting} role="status" aria-label={text('正在加载', 'Loading')}>
      <ProgressRing size={20} />
    </div>
  )
})

function Apps(props: { apps: ServiceApp[]; className: string; Tile: ComponentType<ServiceTileProps> }) {
  const { apps, className, Tile } = props
  return (
    <div className={className}>
      {apps.map((app) => (
        <Tile
          key={app.id}
          image={app.image}
          label={app.verTitle}
          onTap={() => void ServiceAppLauncher.open(app)}
        />
      ))}
    </div>
  )
}

const ServiceTileCard = ({ image, label, onTap }: ServiceTileProps) => (
  <button className={css.tileCard} onClick={onTap}>
    <ServiceIcon image={image} size={40} markSize={20} />
    <span className={css.label}>
      <ServicePhraseText label={label} />
    </span>
  </button>
)

const ServiceRowCard = ({ image, label, onTap }: ServiceTileProps) => (
  <button className={css.rowCard} onClick={onTap}>
    <ServiceIcon image={image} size={36} markSize={18} />
    <span className={css.label}>
      <ServicePhraseText label={label} />
    </span>
    <img className={css.chevron} src="/assets/service/icons/chevron_right.svg" alt="" />
  </button>
)
