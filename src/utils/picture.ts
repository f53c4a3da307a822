/** Lets a drawing stand where an address is wanted. */
export const svgAddress = (svg: string): string => `data:image/svg+xml,${encodeURIComponent(svg)}`

/**
 * The size that an address names, as attributes of an image whose width the style gives: its place is there before it, and
 * what lies below doesn't move.
 */
export function sizeIn(address = ''): { width?: string; height?: string } {
  const [, width, height] = /!(\d+)!(\d+)/.exec(address) ?? []
  return { width, height }
}

/** The size at which to show a picture whose address ends in "!width!height": half of it, for sharp screens. */
export function getImgWidthAndHeight(address: string): { width?: string; height?: string } {
  const [, width, height] = address.split('!').map(Number)
  return width && height ? { width: `${width / 2}px`, height: `${height / 2}px` } : {}
}
