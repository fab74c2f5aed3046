import { observer } from 'mobx-react-lite'
import { TranslatedText } from '../content/translation/translated-text.tsx'
import { text } from '../core/language.ts'

/** Labels with an English text of our own, which is short enough for a tile. */
const phrases = new Map([
  ['政策查询', 'Policies'],
  ['办事大厅', 'Hall'],
  ['环岛旅游', 'Island'],
  ['免税预约', 'Duty-free'],
  ['景区预约', 'Scenic'],
  ['演出票务', 'Tickets'],
  ['优惠券', 'Coupons'],
  ['便民服务', 'Convenience'],
  ['沿着海岸，遇见Selvora', 'Along the coast, meet Selvora'],
  ['环岛旅游 · 一站发现好风景', 'Island tour · Scenic stops'],
  ['查看路线', 'View route'],
  ['Tavrin港政策', 'Trade policy'],
  ['政策查询与权威解读', 'Guides'],
  ['政务机构号', 'Agencies'],
  ['找部门 · 看资讯', 'Departments'],
  ['热门办事指南', 'Popular guides'],
  ['查流程，少跑腿', 'Check the steps, fewer trips'],
  ['走进雨林，亲近自然', 'Into the rainforest'],
  ['购物指南 · 预约入口', 'Shopping guide · Booking'],
  ['演出与活动', 'Shows and events'],
  ['好戏上演 · 精彩相约', 'Shows on now'],
  ['天气查询', 'Weather'],
  ['交通出行', 'Transport'],
  ['生活缴费', 'Bill payment'],
  ['快捷入口', 'Shortcut'],
  ['常用便民', 'Everyday Services'],
  ['一座老城，满街故事', 'An old town full of stories'],
  ['漫游望潮市', 'Explore Wangchao'],
  ['雾岭县雨林', 'Wuling rainforest'],
  ['离岛免税', 'Island duty-free'],
])

function servicePhrase(label: string) {
  const english = phrases.get(label)
  return english && text(label, english)
}

/** A service's label in the app's language, as bare text. */
export const ServicePhraseText = observer(function ServicePhraseText({ label }: { label: string }) {
  return servicePhrase(label) ?? <TranslatedText text={label} />
})
