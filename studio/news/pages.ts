/*
 * Serves HTML pages by name, from fixed texts or built on request from an article or a subject. A
 * name is looked up among the fixed pages first, then split into kind and id by sharedPage, and
 * the resulting title, scene and lines go through html. Other features join in by putting a
 * function into sharedPageKinds.
 */
import { refusal, type Studio } from '../studio.ts'
import { picture } from './article-record.ts'
import { articles, subjects } from './newsroom.ts'
import { pages, type Page } from './page-texts.ts'

/** The shared pages of other features, by the word before the id. */
export const sharedPageKinds = new Map<string, (id: string) => Page | undefined>()

/** The page of an article or a subject, as it is shared with people who don't have the app. */
function sharedPage(name: string): Page | undefined {
  // Splits at the first dash only, as the group takes all that follows: topic-a-b gives topic and
  // a-b.
  const [kind = '', id = ''] = name.split(/-(.*)/)
  // A registered kind is final: it wins over the two below, and if its function finds nothing the
  // page is missing.
  if (sharedPageKinds.has(kind)) return sharedPageKinds.get(kind)!(id)
  const article = kind === 'article' && articles.get(Number(id))
  if (article) return { title: article.title, scene: article.scenes[0]!, text: article.paragraphs }
  const subject = kind === 'subject' && subjects.get(Number(id))
  if (!subject) return undefined
  const { name: title, intro, cover = 'sea' } = subject
  return {
    title,
    scene: cover,
    text: [intro ?? '', ...subject.articles.slice(0, 8).map((found) => `· ${found.title}。`)],
  }
}

function html({ title, scene, text }: Page) {
  // The last character decides: a line that ends a sentence is a paragraph, any other a heading.
  // That is why sharedPage closes the titles it lists with a full stop.
  const body = text
    .map((line) => (/[。！？.!?]$/.test(line) ? `<p>${line}</p>` : `<h2>${line}</h2>`))
    .join('\n')
  return `<!doctype html>
<html lang="zh">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>
  body { margin: 0; color: #2b3440; background: #f6f8fb; font: 16px/1.8 -apple-system, Roboto, 'PingFang SC', 'Noto Sans CJK SC', 'Noto Sans SC', sans-serif }
  header { height: 168px; background: url(..${picture(scene, title.length, 750, 336)}) center/cover }
  main { position: relative; box-sizing: border-box; max-width: 640px; min-height: calc(100vh - 140px); margin: -28px auto 0; padding: 24px 20px 48px; border-radius: 20px 20px 0 0; background: #fff }
  h1 { margin: 0 0 12px; font-size: 24px; line-height: 1.4 }
  h2 { margin: 28px 0 4px; font-size: 17px }
  p { margin: 0 }
  p + p { margin-top: 14px }
</style>
<header></header>
<main>
<h1>${title}</h1>
${body}
</main>
</html>`
}

export function pageRoutes(studio: Studio) {
  studio.get('/pages/:name', ({ params, response }) => {
    const page = pages[params.name!] ?? sharedPage(params.name!)
    if (!page) return refusal('页面不存在', 404)
    // The response is written and ended here, so the handler returns undefined instead of a
    // result.
    response.writeHead(200, { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-cache' })
    response.end(html(page))
    return undefined
  })
}
