/** Lets a drawing stand where an address is wanted. */
export const svgAddress = (svg: string): string => `data:image/svg+xml,${encodeURIComponent(svg)}`

/** The size at which to show a picture whose address ends in "!width!height": half of it, for sharp screens. */
export function getImgWidthAndHeight(address: string): { width?: string; height?: string } {
  const [, width, height] = address.split('!').map(Number)
  return width && height ? { width: `${width / 2}px`, height: `${height / 2}px` } : {}
}
