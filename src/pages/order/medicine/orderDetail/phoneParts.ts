const MOBILE = /(1[3-9]\d{9})/

/** A text in parts; every second one is a mobile number. */
export const phoneParts = (text = ''): string[] => text.split(MOBILE)
