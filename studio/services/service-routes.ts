/*
 * Reads the service catalogue and its text pages from two files once, on import, and serves them
 * as a menu of categories and as lists of services. Both routes draw on the same `categories`, so
 * the ids in the menu are those that `typeId` accepts.
 */
import { readFileSync } from 'node:fs'
import { picture } from '../news/article-record.ts'
import { pages } from '../news/page-texts.ts'
import { success, type Studio } from '../studio.ts'

/** The paragraphs of a file, as their lines. */
const paragraphs = (name: string) =>
  readFileSync(new URL(name, import.meta.url), 'utf8')
    .replace(/^#.*/gm, '')
    .trim()
    .split('\n\n')
    .map((paragraph) => paragraph.split('\n') as [string, ...string[]])

const cells = (line: string) => line.split('|').map((cell) => cell.trim())

for (const [head, ...text] of paragraphs('pages.txt')) {
  const [name = '', title = '', scene = ''] = cells(head)
  pages[name] = { title, scene, text }
}

/**
 * Runs on across all categories, so that no two services share an id.
 */
let count = 0

const categories = paragraphs('services.txt').map(([sname, ...lines], place) => ({
  id: 301 + place,
  sname,
  apps: lines.map((line) => {
    const [title = '', icon, val1 = '', target = '', val2 = ''] = cells(line)
    const val10 = icon ? picture(`icon-${icon}`, count, 144, 144) : null
    // A leading star marks a recommended service. The 1 or 0 also says how many characters to cut:
    // "*Bus" becomes "Bus", while "Bus" stays whole.
    const isRecommend = Number(title.startsWith('*'))
    return { id: 3001 + count++, verTitle: title.slice(isRecommend), val10, val1, target, val2, isRecommend }
  }),
}))

/** The everyday ones come first: the home page shows four. */
const recommended = categories
  .toSorted((a, b) => Number(b.sname === '便民') - Number(a.sname === '便民'))
  .flatMap(({ apps }) => apps.filter((app) => app.isRecommend))

/** The services that the broadcaster offers beside its programme. */
export function serviceRoutes(studio: Studio) {
  studio.get('/vrk-web/app-config/multidata/tree2/1/mmcommonversion-app', () =>
    success({
      menu: [{ id: 300, sname: '应用分类', children: categories.map(({ id, sname }) => ({ id, sname })) }],
    }),
  )

  studio.get('/vrk-web/app-config/getThirdApps', ({ query, headers }) => {
    const typeId = query.get('typeId')
    // An unknown type gives an empty list; only a missing or empty one gives the recommended
    // services.
    const apps = typeId ? (categories.find(({ id }) => String(id) === typeId)?.apps ?? []) : recommended
    const records = apps.map(({ target, ...app }) => {
      const isPage = target && [app.val1, app.val2].includes('app_h5')
      return { ...app, url1: isPage ? `http://${headers.host}/pages/${target}` : target }
    })
    return success({ result: { current: 1, pages: 1, records } })
  })
}
