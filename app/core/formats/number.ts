export const QvNumber = {
  /** Shortens counts from ten thousand on with 万 and 亿. */
  friendlyNumber(n: number) {
    if (n < 10_000) return String(n)
    if (n > 99_999_999) return `${(n / 100_000_000).toFixed(1)}亿`
    return `${(n / 10_000).toFixed(1)}万`
  },
}
