/** The first three and last four digits of a phone number; nothing for what isn't one. */
export function maskMinePhone(phone: string) {
  const text = phone.trim()
  if (text.includes('*')) return text
  const digits = text.replace(/\D/g, '')
  return digits.length === 11 ? `${digits.slice(0, 3)}****${digits.slice(-4)}` : ''
}
