import { addSubject, childrenOf, subjects } from './newsroom.ts'

/** The column that it lies in, its name and icon, and the titles that it takes from that column. */
const subColumns: [parent: number, name: string, icon: string, titles: RegExp][] = [
  [10301, '地铁', 'train', /地铁/],
  [10301, '道路', 'bulb', /大道|大桥|单行线/],
  [10301, '骑行', 'run', /骑行/],
  [1030101, '新线', 'ticket', /二号线/],
  [1030101, '车厢内外', 'people', /车厢|轨道/],
  [10304, '邻里', 'people', /业主|街坊|居民|流浪猫/],
  [10304, '老楼新事', 'home', /漏水|电梯/],
  [10304, '便民', 'heart', /上门|停水/],
  [10304, '夜生活', 'cup', /夜/],
  // Newly opened, with nothing in it yet.
  [10304, '议事厅', 'scales', /议事/],
]

export function addSubColumns() {
  for (const [parent, name, icon, titles] of subColumns) {
    const articles = subjects.get(parent)!.articles.filter(({ title }) => titles.test(title))
    addSubject({ id: parent * 100 + childrenOf(parent).length + 1, parent, name, icon, articles })
  }
}
