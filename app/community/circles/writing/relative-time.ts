/** How old a comment of a circle is. From a week on it tells the day, sooner than the community's other times. */
export function formatRelativeTime(time: Date) {
  const minutes = Math.floor((Date.now() - +time) / 60_000)
  if (minutes < 1) return '刚刚'
  if (minutes < 60) return `${minutes}分钟前`
  const hours = Math.floor(minutes / 60)
  if (hours < 24) return `${hours}小时前`
  return hours < 7 * 24 ? `${Math.floor(hours / 24)}天前` : `${time.getMonth() + 1}月${time.getDate()}日`
}
