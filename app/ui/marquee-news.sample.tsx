import { QvToast } from '../core/screen/toast.ts'
import { QvMarqueeNews } from './marquee-news.tsx'

const dot = <i style={{ width: 5, height: 5, borderRadius: 5, background: '#fff' }} />
const titles = [
  '环岛路今晨恢复双向通行',
  '台风“海葵”明天傍晚前后在南部沿海登陆，沿海三市今夜起停航停课，避风港已收拢渔船四千余艘',
  'Ferries to the outer islands stop at six this evening as the storm comes closer to the coast',
  undefined,
]

export const Headlines = () => (
  <div style={{ padding: '8px 16px', background: 'linear-gradient(#1f78fa, #5aa2ff)' }}>
    {titles.map((title, i) => (
      <div key={i} style={{ height: 28, paddingTop: 3 }}>
        <QvMarqueeNews item={{ title }} leading={dot} onTap={(item) => QvToast.show(`→ ${item.title}`)} />
      </div>
    ))}
  </div>
)
