import type { Plugin } from 'postcss'

const size = /(-?\d*\.?\d+)rpx\b/g

/**
 * Turns `12rpx`, twelve 750ths of the app's width, into a length against the frame's own unit `--rpx`.
 * A media query would be the wrong tool: on a wide screen the frame is narrower than the window.
 */
export function rpx(): Plugin {
  return {
    postcssPlugin: 'rpx',
    Declaration(declaration) {
      if (!declaration.value.includes('rpx')) return
      declaration.value = declaration.value.replace(size, 'calc($1 * var(--rpx))')
    },
  }
}
