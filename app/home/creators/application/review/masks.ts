/**
 * Shorten a phone number or credential for display, with stars for the hidden characters.
 */
export function maskSelvoraPhone(phone: string) {
  const digits = phone.trim()
  return digits.length < 7 ? digits : `${digits.slice(0, 3)}****${digits.slice(-4)}`
}

export function maskSelvoraCredential(credential: string) {
  const code = credential.trim()
  return code.slice(0, 4).padEnd(code.length, '*')
}
