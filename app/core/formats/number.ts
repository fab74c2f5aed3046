export const QvNumber = {
  /** Shortens counts from ten thousand on with 万 and 亿. */
  friendlyNumber(n: number) {
    if (n < 10_000) return String(n)
    if (n > 99_999_999) return `${(n / 100_000_000).toFixed(1)}亿`
    return `${(n / 10_000).toFixed(1)}万`
  },

  /** The same without 亿, and without a decimal where the count is whole tens of thousands. */
  inWan: (n: number) => (n < 10_000 ? String(n) : `${(n / 10_000).toFixed(n % 10_000 ? 1 : 0)}万`),
}
