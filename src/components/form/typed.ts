/** What fields keep of the text that is typed into them. */
export const digits =
  (most: number) =>
  (text: string): string =>
    text.replace(/\D/g, '').slice(0, most)

export const certificateNumber = (text: string): string => text.replace(/[^A-Za-z\d]/g, '').slice(0, 18)
