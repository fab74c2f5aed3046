/*
 * Puts the same entry into boxes from 343 down to 150 pixels wide, to show how the cover and a
 * long title share the room. The last entry sits outside those boxes and takes the width that the
 * padding leaves, with a short English title.
 */
import { QvThumb } from '../thumb.tsx'
import { ArticleListEntry } from './article-list-entry.tsx'

const cover = <QvThumb source="/api/pictures/lighthouse/3/432x324.svg" radius={4} />
const title = '海口湾畔老码头变身市民公园，傍晚的灯塔又亮了起来，散步的人比往年多了一倍，停车却更容易了'

export const Widths = () => (
  <div style={{ padding: '0 16px', background: '#fff' }}>
    {[343, 260, 200, 150].map((width) => (
      <div key={width} style={{ width }}>
        <ArticleListEntry
          title={title}
          cover={cover}
          source="南澜海洋观察"
          publishTime="2026-12-20 09:30:00"
          onTap={() => {}}
        />
      </div>
    ))}
    <ArticleListEntry
      title="Night ferries return to the strait"
      cover={<QvThumb source="" radius={4} />}
      source=""
      publishTime=""
      onTap={() => {}}
    />
  </div>
)
