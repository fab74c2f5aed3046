import { observer } from 'mobx-react-lite'
import { TranslatedText } from '../../../content/translation/translated-text.tsx'
import { text } from '../../../core/language.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { lazyPage } from '../../../ui/page/lazy-page.tsx'
import { LoadedView } from '../../../ui/status/loaded-view.tsx'
import { LiveCover } from '../../cards/live-cover.tsx'
import { LiveTvRepository } from '../live-tv-repository.ts'
import type { TvProps } from '../live-tv.ts'
import { TitleRow } from '../title-row.tsx'
import css from './columns-section.module.css'
import { openColumnVideos } from './open-column-videos.tsx'

const CatalogPage = lazyPage(() => import('./column-list-page.tsx'), 'TvColumnListPage')

const openColumnCatalog = (channelId: string) =>
  QvNavigator.pushPage(
    <CatalogPage initialChannelId={channelId} initialMiSubId={LiveTvRepository.miSubIdOf(channelId)} />,
  )

/** A few columns of the selected channel, and the way to all of them. */
export const ColumnsSection = observer(function ColumnsSection({ tv }: TvProps) {
  return (
    <section className={css.section}>
      <TitleRow link={text('全部专栏', 'All')} onLink={() => void openColumnCatalog(tv.lineup.selectedId)}>
        {text('精彩栏目', 'Shows')}
      </TitleRow>
      <div className={css.row}>
        <LoadedView load={tv.columns} waiting={null}>
          {(columns) =>
            columns.length ? (
              columns.map((column) => (
                <button key={column.subId} className={css.cell} onClick={() => void openColumnVideos(column)}>
                  <span className={css.cover}>
                    <LiveCover address={column.subCover} />
                  </span>
                  <span className={css.name}>
                    <TranslatedText text={column.subNm} />
                  </span>
                  <span className={css.intro}>
                    <TranslatedText text={column.subIntro} />
                  </span>
                </button>
              ))
            ) : (
              <p className={css.none}>{text('暂无栏目', 'No channels')}</p>
            )
          }
        </LoadedView>
      </div>
    </section>
  )
})
