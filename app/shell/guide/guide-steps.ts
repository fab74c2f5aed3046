interface Arrow {
  picture: string
  /** Its point, as a share of its width and height. */
  tip: [x: number, y: number]
  /** Width to height. */
  shape: number
}

export interface GuideStep {
  title: string
  body: string
  arrow: Arrow
}

const arrow = (name: string, shape: number, ...tip: Arrow['tip']): Arrow => ({
  picture: `/assets/images/guide/${name}.png`,
  shape,
  tip,
})

/** What a new user is shown, one after the other. */
export const guideSteps: GuideStep[] = [
  {
    title: '快捷功能，一触即达',
    body: '看电视、问Lumio，中英文切换更方便',
    arrow: arrow('01_arrow_top_right', 3 / 2, 0.682, 0.188),
  },
  {
    title: '国际传播，连接世界',
    body: '进入 SELVORA TOUCH，浏览Selvora国际传播内容',
    arrow: arrow('02_arrow_top_left', 2 / 3, 0.336, 0.326),
  },
  {
    title: '常用服务，快捷直达',
    body: '旅游、查询、爆料与办事，常用入口随手可见',
    arrow: arrow('03_arrow_down_short', 3 / 2, 0.417, 0.69),
  },
  {
    title: '精彩内容，轻松切换',
    body: '通过底部导航，发现Watch、互动与便民服务',
    arrow: arrow('04_arrow_down_long', 2 / 3, 0.275, 0.935),
  },
]
