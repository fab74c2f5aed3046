/*
 * Fills a refreshable list with real rows to scroll through. `Feed` fetches on its first render
 * and again when the list asks for it; both go through `refresh`, which replaces all rows at once.
 */
import { useState } from 'react'
import { QvHttp } from '../../core/server/http.ts'
import { QvRefreshList } from '../refresh-list/refresh-list.tsx'
import { QvArticleItem } from './article-item.tsx'

type Item = Record<string, unknown>

async function articles(): Promise<Item[]> {
  const answer = await QvHttp.get('/vrk-web/tv_news/get_articles', { data: { subId: 101, limit: 500 } })
  return (answer.page as { list: Item[] }).list
}

/** Three hundred articles: enough to judge how the list scrolls. */
export function Feed() {
  const [items, setItems] = useState<Item[]>([])
  const [loading, setLoading] = useState(false)
  const refresh = async () => {
    const some = await articles()
    // The answer is repeated to fill the list: with 40 articles, the row at 45 shows the one at 5
    // again.
    setItems(Array.from({ length: 300 }, (_, i) => some[i % some.length]!))
  }
  // The flag never goes back to false, so the renders that follow don't fetch again.
  if (!loading) {
    setLoading(true)
    void refresh()
  }
  return (
    <div style={{ height: 700, background: '#fff' }}>
      <QvRefreshList
        onRefresh={refresh}
        noMore
        page={2}
        itemCount={items.length}
        itemBuilder={(i) => <QvArticleItem item={items[i]!} showDivider={i < items.length - 1} />}
      />
    </div>
  )
}
