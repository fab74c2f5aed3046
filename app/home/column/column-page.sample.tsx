/*
 * Gives one button for each column route and state worth looking at by hand, pushing the route
 * with an id and a name.
 */
import { QvNavigator } from '../../core/navigator/navigator.ts'

/**
 * The label is both the React key and the pushed name, so it must stay unique. The ids '007' and
 * '0' are ones that homeChannelIdOk refuses.
 */
const columns: [label: string, route: string, id: string][] = [
  ['码头', '/home-port-column', '10201'],
  ['政法', '/home-politics-column', '11301'],
  ['教育', '/home-education-column', '11001'],
  ['联赛', '/home-sports-column', '10801'],
  ['编号无效', '/home-port-column', '007'],
  ['参数缺失', '/home-livelihood-column', '0'],
]

/** The routes and states that no tap in the app reaches. */
export const Columns = () =>
  columns.map(([name, route, id]) => (
    <button key={name} style={{ padding: 12 }} onClick={() => void QvNavigator.push(route, { id, name })}>
      {name}
    </button>
  ))
