/** One of three colours, 0 to 2, which a doctor's page keeps: by the first hexadecimal digit of the id. */
export function backdropOf(doctorId: string): number {
  const digit = parseInt(doctorId.charAt(0), 16)
  return Number.isNaN(digit) ? 0 : digit % 3
}
