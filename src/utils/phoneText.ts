/** A phone number that others may look over the patient's shoulder at: its middle is hidden. */
export const maskPhone = (phone = ''): string =>
  /^\d{8,}$/.test(phone) ? `${phone.slice(0, 3)}****${phone.slice(-4)}` : phone
